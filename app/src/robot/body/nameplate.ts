// The name on his chest: any name as text for the plate's tiny capital font. Drawing the plate is for close-ups.
import type { Maybe } from '../params';

/** Glyphs of 3 × 5 pixels: five rows from the top, each a mask with 4 for the left column. */
export const FONT3: ReadonlyMap<string, readonly number[]> = new Map(
  (
    'A25755 B65656 C34443 D65556 E74647 F74644 G34553 H55755 I72227 J11152 K55655 L44447 M57755 N65555 O25552 ' +
    'P65644 Q25563 R65655 S34216 T72222 U55557 V55552 W55775 X55255 Y55222 Z71247 075557 126227 261247 361216 ' +
    '455711 574616 634757 771222 875757 975716 -00700 .00002'
  )
    .split(' ')
    .map((glyph) => [glyph[0], [...glyph.slice(1)].map(Number)] as const),
);

const TRL: ReadonlyMap<string, string> = new Map(
  'АA БB ВV ГG ДD ЕE ЁE ЖZH ЗZ ИI ЙY КK ЛL МM НN ОO ПP РR СS ТT УU ФF ХH ЦC ЧCH ШSH ЩSH ЫY ЭE ЮYU ЯYA Ь Ъ'
    .split(' ')
    .map((pair) => [pair[0], pair.slice(1)] as const),
);

const NAMELESS = 'BOLTIK';
/** What stands on the plate of a robot whose name has no letter in the font. */
const SERIAL = 'NO.7';
const plates = new Map<string, string>();

/** With `null` the plate stays bare. */
export function plateName(name: Maybe<string>): string {
  if (name === null) return '';
  if (!name) return NAMELESS;
  let text = plates.get(name);
  if (text === undefined) {
    text = '';
    for (const letter of name.toUpperCase()) text += FONT3.has(letter) ? letter : (TRL.get(letter) ?? '');
    text ||= SERIAL;
    plates.set(name, text);
  }
  return text;
}
