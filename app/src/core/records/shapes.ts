// What shape a saved value has: the words in which the table of saved shapes is written, and the types that hold that table to the
// types of the records. The table is in saved-shapes.ts, its later features in feature-shapes.ts; loading walks a game along it (core/save/mend.ts).

export type Shape = {
  /** It may be absent, and is left out where it is damaged. */
  opt?: true;
  /** It may be null. */
  nil?: true;
} & (
  | { kind: 'number' | 'text' | 'flag' | 'scalar' | 'any' }
  | { kind: 'list' | 'map'; of: Shape }
  | { kind: 'record'; fields: Record<string, Shape>; whole?: true }
);

type Flags<T> = (undefined extends T ? { opt: true } : { opt?: undefined }) &
  (null extends T ? { nil: true } : { nil?: undefined });

type Named<T> = { [K in keyof T as string extends K ? never : K]-?: ShapeOf<T[K]> };

type Solid<T> = [T] extends [string]
  ? { kind: 'text' }
  : [T] extends [number]
    ? { kind: 'number' }
    : [T] extends [boolean]
      ? { kind: 'flag' }
      : [T] extends [readonly (infer I)[]]
        ? { kind: 'list'; of: ShapeOf<I> }
        : [T] extends [object]
          ? { kind: 'map'; of: ShapeOf<T[keyof T]> } | { kind: 'record'; fields: Named<T> }
          : { kind: 'scalar' } | { kind: 'any' };

/** The shape that a type asks for: every field named, optional and nullable ones marked. */
export type ShapeOf<T> = unknown extends T ? { kind: 'any' } : Flags<T> & Solid<NonNullable<T>>;

export const number = { kind: 'number' } as const;
export const text = { kind: 'text' } as const;
export const flag = { kind: 'flag' } as const;
/** A number, a text or a flag. */
export const scalar = { kind: 'scalar' } as const;
export const any = { kind: 'any' } as const;
export const list = <S>(of: S) => ({ kind: 'list', of }) as const;
export const map = <S>(of: S) => ({ kind: 'map', of }) as const;
export const record = <F>(fields: F) => ({ kind: 'record', fields }) as const;
/** A record that is of no use with any part of it damaged. */
export const whole = <F>(fields: F) => ({ kind: 'record', fields, whole: true }) as const;
export const opt = <S extends object>(shape: S) => ({ ...shape, opt: true }) as const;
export const nil = <S extends object>(shape: S) => ({ ...shape, nil: true }) as const;

/** How often, or since when, by id. */
export const counts = map(number);
export const dayCount = record({ d: number, n: number });
/** What is put into a text. */
export const values = nil(map(opt(nil(scalar))));
