// Completes saved records from fresh ones.
import { isRecord } from '../../core/is-record';

type Fields = Record<string, unknown>;

/** Completes a record: absent fields take the source's value, records are completed field by field, lists never merged. */
export function fill(target: object, source: object): void {
  const to = target as Fields;
  for (const [key, value] of Object.entries(source)) {
    if (to[key] === undefined) to[key] = value;
    else if (isRecord(to[key]) && isRecord(value)) fill(to[key], value);
  }
}
