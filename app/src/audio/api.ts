// Sound as other modules see it through the namespace. Every member may be missing.
export interface AudioApi {
  sfx?(id: string, arg?: unknown): void;
}
export type RadioApi = {};
