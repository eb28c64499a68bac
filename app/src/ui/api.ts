// The interface as other modules see it through the namespace.
export type UiApi = {};
export type StationPanelsApi = {};
