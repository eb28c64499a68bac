// What both ends of the stand-in agree on: names, the form of a message, and where own schemes lie on the web side.

export const BINDING = '__shellPost';
export const RECEIVER = '__shellReceive';
export const REPLIES = '/__shell/';

export interface PageMessage {
  id: string;
  kind: 'sync' | 'send' | 'invoke';
  channel: string;
  args: unknown[];
}

const OWN_SCHEMES = ['quenmoor', 'qmmusic'];

/** scheme://host/path as http://host.scheme.localhost/path; any other address stays. */
export function webAddress(address: string): string {
  const [, scheme, host, rest] = /^(\w+):\/\/([^/]*)(.*)$/s.exec(address) ?? [];
  return OWN_SCHEMES.includes(scheme) ? `http://${host}.${scheme}.localhost${rest}` : address;
}

/** The way back. */
export function ownAddress(address: string): string {
  const [, host, scheme, rest] = /^http:\/\/([^/.]*)\.(\w+)\.localhost(\/.*)$/s.exec(address) ?? [];
  return OWN_SCHEMES.includes(scheme) ? `${scheme}://${host}${rest}` : address;
}

export const webPolicy = (policy: string) =>
  policy.replace(/\b(\w+):(?=[\s;]|$)/g, (whole, scheme) =>
    OWN_SCHEMES.includes(scheme) ? `http://*.${scheme}.localhost` : whole,
  );
