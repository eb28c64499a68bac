// The art kit as other modules see it through the namespace.
export type ArtApi = typeof import('./index').Art;

/** The pictures of the collections. */
export type FindsArtApi = typeof import('./finds').F22Art;
