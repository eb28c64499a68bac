// The renderer and the particle effects as other modules see them through the namespace.
export type RenderApi = {};
export type FxApi = {};
