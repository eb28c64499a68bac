// The sign font's public members.
export { jpDraw, jpH, jpHas, jpImg, jpSize, jpW } from './font';
export { JPNAME, jpName } from './names';
