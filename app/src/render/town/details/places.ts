// Which places have a shop's lantern and the word on it, a ceramic tanuki, or streets of asphalt with all that comes with them.

export const SOBA: Readonly<Record<string, string | undefined>> = {
  market: 'そば',
  kyoto: 'そば',
  onsen: 'そば',
  hakone: 'そば',
  kanazawa: 'そば',
  nara: 'そば',
  ohara: 'そば',
  odawara: 'そば',
  kawagoe: 'そば',
  hakone_yumoto: 'そば',
  miyajima_town: 'そば',
  uji: 'お茶',
};

export const TANUKI: ReadonlySet<string> = new Set([
  'market',
  'kyoto',
  'uji',
  'ohara',
  'hakone',
  'onsen',
  'kawagoe',
  'hakone_yumoto',
]);

export const ASPH: ReadonlySet<string> = new Set([
  'tokyo',
  'osaka',
  'hiroshima',
  'harbor',
  'ine',
  'odawara',
  'kawagoe',
  'enoshima',
  'kamakura',
]);
