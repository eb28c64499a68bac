// Whether the page was opened as a developer's: its address carries the query `debug=1`. Read anew at each question, kept nowhere.

export const debugAsked = (): boolean => /[?&]debug=1/.test(globalThis.location?.search ?? '');
