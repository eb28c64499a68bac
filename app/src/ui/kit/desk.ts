// The desktop shell as the interface calls it: absent in a plain browser, and never a reason to fail.
import type { DeskBridge } from '../../core/bridge';

export const desk = (): Partial<DeskBridge> | undefined => {
  const bridge = globalThis.QMDesk;
  return bridge?.isDesktop ? bridge : undefined;
};

type Calls = {
  [K in keyof DeskBridge as Required<DeskBridge>[K] extends (...args: never[]) => unknown ? K : never]-?: DeskBridge[K];
};

/** Calls one operation of the shell; undefined when it has none, or when it fails. */
export function deskCall<K extends keyof Calls>(
  name: K,
  ...args: Parameters<Calls[K]>
): ReturnType<Calls[K]> | undefined {
  try {
    const operation = desk()?.[name] as ((...args: unknown[]) => unknown) | undefined;
    return operation?.(...args) as ReturnType<Calls[K]> | undefined;
  } catch (error) {
    console.warn('[desk]', name, error);
    return undefined;
  }
}
