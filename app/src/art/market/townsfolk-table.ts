// Who walks the streets of the towns as a tiny sprite: colours, dress, and what each wears or carries.

type TownStyle =
  | 'suit'
  | 'casual'
  | 'school'
  | 'coat'
  | 'elder'
  | 'kimono'
  | 'yukata'
  | 'monk'
  | 'happi'
  | 'obachan'
  | 'surfer'
  | 'child'
  | 'work';

/**
 * Read by position in townsfolk.ts, where `extra` is compared by name in several functions: it can
 * mean headwear, a thing carried or a variant of the style, and `none` matches nothing. A `school`
 * row with `sailor` gets a skirt and long hair, with `gakuran` buttons and a cap. Robes (kimono,
 * yukata, monk) repeat their colour in `top` and `bottom`, since torso and hem are painted
 * separately. For `bald` the `hair` colour isn't used. People are picked by row number, so
 * inserting a row changes who appears for a given variant.
 */
export type Townsperson = readonly [style: TownStyle, top: string, bottom: string, hair: string, extra: string];

/** Hair, clothes, trousers and headwear of those in the old market towns. */
export const TF: readonly (readonly [hair: string, clothes: string, trousers: string, headwear: string])[] = [
  ['#2a2230', '#c8463a', '#3a3a42', 'none'],
  ['#5a3a2a', '#3a62b0', '#2a2a30', 'straw'],
  ['#c8c8d2', '#8a5a8a', '#4a3a3a', 'none'],
  ['#1c1c26', '#4e9a3a', '#3a3a42', 'cap'],
  ['#7a4a2a', '#e8c060', '#5a4a3a', 'scarf'],
  ['#2a2230', '#e88aa0', '#3a3a52', 'none'],
  ['#3a2a22', '#6a6a74', '#2a2a30', 'straw'],
  ['#1c1c26', '#f4f0e6', '#3a62b0', 'scarf'],
];

/** The typical people of the eight cities. */
export const TF5: Readonly<Record<string, readonly Townsperson[]>> = {
  tokyo: [
    ['suit', '#3e4454', '#2a2e3a', '#1c1c26', 'bag'],
    ['casual', '#e8c040', '#3a62b0', '#2a2230', 'phone'],
    ['suit', '#5a5a64', '#3a3a42', '#3a2a22', 'none'],
    ['school', '#1c1c26', '#1c1c26', '#1c1c26', 'gakuran'],
    ['casual', '#ff5ad8', '#2a2a30', '#c87a4a', 'none'],
    ['coat', '#c8b490', '#3a3a42', '#1c1c26', 'none'],
    ['casual', '#5af0ff', '#4a4a54', '#2a2230', 'cap'],
    ['elder', '#7a8b99', '#3a3a42', '#c8c8d2', 'none'],
  ],
  kyoto: [
    ['kimono', '#d9480f', '#d9480f', '#1c1a2a', 'parasol'],
    ['kimono', '#6b8f3e', '#6b8f3e', '#2a2230', 'none'],
    ['school', '#f4f2ec', '#283a72', '#22202e', 'sailor'],
    ['casual', '#f7c6d0', '#3a3a52', '#5a3a2a', 'camera'],
    ['elder', '#3b2f2a', '#3b2f2a', '#c8c8d2', 'none'],
    ['kimono', '#3a4a7a', '#3a4a7a', '#1c1a2a', 'parasol'],
    ['school', '#1c1c26', '#1c1c26', '#1c1c26', 'gakuran'],
    ['casual', '#e8dcc0', '#6a4a32', '#1c1c26', 'none'],
  ],
  nara: [
    ['monk', '#5a5048', '#5a5048', '#e8c8a8', 'bald'],
    ['school', '#f4f2ec', '#283a72', '#22202e', 'sailor'],
    ['casual', '#e6d9b8', '#5e7d4a', '#3a2a22', 'camera'],
    ['school', '#1c1c26', '#1c1c26', '#1c1c26', 'gakuran'],
    ['elder', '#b23a2a', '#3a3a42', '#c8c8d2', 'none'],
    ['casual', '#8c6a43', '#3a3a42', '#1c1c26', 'none'],
  ],
  osaka: [
    ['happi', '#e8402a', '#2a2a30', '#1c1c26', 'hachimaki'],
    ['casual', '#ffd23f', '#3a3a52', '#3a2a22', 'none'],
    ['obachan', '#ff7ab0', '#5a3a6a', '#7a4a7a', 'perm'],
    ['suit', '#3e4454', '#2a2e3a', '#1c1c26', 'none'],
    ['casual', '#00c2d1', '#2a2a30', '#c87a4a', 'cap'],
    ['happi', '#2a3a7a', '#2a2a30', '#1c1c26', 'hachimaki'],
    ['obachan', '#ffd23f', '#3a2a4a', '#a87aa8', 'perm'],
    ['casual', '#ff3e7f', '#2a2a30', '#2a2230', 'none'],
  ],
  kamakura: [
    ['surfer', '#3d5a80', '#7fa7d9', '#c8a070', 'board'],
    ['casual', '#f2e8cf', '#5b8c85', '#3a2a22', 'none'],
    ['casual', '#7fa7d9', '#3a3a42', '#2a2230', 'camera'],
    ['monk', '#3a3a42', '#3a3a42', '#e8c8a8', 'bald'],
    ['child', '#e8c040', '#3a62b0', '#2a2230', 'net'],
    ['elder', '#a3c4bc', '#4a4a54', '#c8c8d2', 'hat'],
  ],
  hakone: [
    ['yukata', '#4a6fa5', '#4a6fa5', '#1c1c26', 'towel'],
    ['yukata', '#c94c3c', '#c94c3c', '#2a2230', 'none'],
    ['casual', '#2e5e4e', '#3a3a42', '#3a2a22', 'backpack'],
    ['elder', '#8a7a6a', '#4a4a54', '#c8c8d2', 'none'],
    ['yukata', '#e8e0d0', '#e8e0d0', '#1c1c26', 'towel'],
    ['casual', '#e8782a', '#3a3a52', '#2a2230', 'camera'],
  ],
  kanazawa: [
    ['coat', '#2f3e46', '#2a2a30', '#1c1c26', 'scarf'],
    ['kimono', '#8e2c2c', '#8e2c2c', '#1c1a2a', 'none'],
    ['coat', '#c8b490', '#3a3a42', '#3a2a22', 'scarf'],
    ['work', '#5a6a7a', '#3a3a42', '#1c1c26', 'none'],
    ['coat', '#2b6e6e', '#2a2a30', '#2a2230', 'umbrella'],
    ['elder', '#4a4a54', '#3a3a42', '#c8c8d2', 'scarf'],
  ],
  hiroshima: [
    ['casual', '#d9822b', '#3a3a52', '#2a2230', 'camera'],
    ['work', '#2f6e8e', '#3a3a42', '#1c1c26', 'towel'],
    ['casual', '#c8102e', '#2a2a30', '#1c1c26', 'cap'],
    ['elder', '#9db8c7', '#3a3a42', '#c8c8d2', 'none'],
    ['casual', '#f2e6c9', '#5a3a2a', '#3a2a22', 'backpack'],
    ['school', '#f4f2ec', '#283a72', '#22202e', 'sailor'],
  ],
};
