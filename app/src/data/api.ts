// The content tables as other modules see them through the namespace.
export type ContentTables = {};
