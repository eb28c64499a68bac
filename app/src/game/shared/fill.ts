// Completes saved records from fresh ones.
type Fields = Record<string, unknown>;
export const isRecord = (v: unknown): v is Fields => typeof v === 'object' && v !== null && !Array.isArray(v);

/** Completes a record: absent fields take the source's value, records are completed field by field, lists never merged. */
export function fill(target: object, source: object): void {
  const to = target as Fields;
  for (const [key, value] of Object.entries(source)) {
    if (to[key] === undefined) to[key] = value;
    else if (isRecord(to[key]) && isRecord(value)) fill(to[key], value);
  }
}
