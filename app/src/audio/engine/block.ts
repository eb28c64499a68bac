// How many samples the browser computes in one go. Most of what a quiet sound costs is the way from node to node, and half as many goes cost
// a fifth less. Longer ones would be heard: a filter's pitch moves once in each. A browser that doesn't know the wish computes 128.
export const BLOCK = { renderSizeHint: 256 };
