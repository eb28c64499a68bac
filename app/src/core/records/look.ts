// How a person looks, as records tell it to whoever draws people.

/** Every member may be missing or null: stored people and tables leave out what doesn't matter. */
export interface Look {
  body?: string | null;
  /** A hair style, optionally followed by ":" and a colour. */
  hair?: string | null;
  outfit?: string | null;
  /** The garment's main colour: a name or "#rrggbb". */
  color?: string | null;
  /** Things worn or carried: a list, or one text joined by "+", blanks or commas. */
  acc?: string | readonly string[] | null;
  hairColor?: string | null;
  skin?: string | null;
  /** Canopy colour of an umbrella: a colour, or "clear". */
  umbrella?: string | null;
  tie?: string | null;
  capColor?: string | null;
  /** What kind of passer-by the crowd made: office, student, farmer … */
  arch?: string | null;
}

/** A look as a record holds it: written out, the key of a passer-by, or none for somebody known by his id. */
export type PersonLook = Look | string | null;
