// Whether a value from outside the code, as a save or a code that was typed in, is a record with named fields.
export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
