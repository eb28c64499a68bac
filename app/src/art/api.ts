// The art kit as other modules see it through the namespace.
export type ArtApi = typeof import('./index').Art;
