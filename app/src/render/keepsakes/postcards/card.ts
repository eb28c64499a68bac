// Postcards: a place's print on cream paper with its name and a seal, and the autograph cards of famous passengers.
import { jpDraw, jpH, jpName } from '../../../art/japanese';
import { hash } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import { isStampVillage, placeOf, souvId } from '../ids';
import { type KeepsakePainter, type KeepsakeTarget, kept, souvBlit } from '../picture';
import { famousArt } from './autograph';
import { cardEdge, CARD_H as H, CARD_W as W } from './paper';
import { pcScene } from './scenes';
import { UK } from './strokes';

const { floor } = Math;
const PRINT_W = 150;
const PRINT_H = 90;

function paper(ctx: Ctx): void {
  R(ctx, 0, 0, W, H, UK.paper);
  for (let i = 0; i < 260; i++) {
    P(ctx, floor(hash(1.37 * i) * W), floor(hash(2.91 * i) * H), hash(4.4 * i) < 0.5 ? UK.paperD : '#f8f0dc');
  }
  cardEdge(ctx);
}

/** The grain that the wooden block leaves in the colours. */
function grain(ctx: Ctx): void {
  ctx.globalAlpha = 0.07;
  for (let i = 0; i < 500; i++) {
    const [x, y] = [floor(hash(3.7 * i) * PRINT_W), floor(hash(5.3 * i) * PRINT_H)];
    R(ctx, x, y, Math.min(2 + floor(4 * hash(i)), PRINT_W - x), 1, '#3a2a1a');
  }
  ctx.globalAlpha = 1;
}

/** The print alone: made smaller, its label and seal would say something else. */
const printArt = (id: string): Surface =>
  kept(`print|${id}`, PRINT_W, PRINT_H, (ctx) => {
    pcScene(ctx, id, PRINT_W, PRINT_H);
    grain(ctx);
  });

function nameLabel(ctx: Ctx, id: string): void {
  R(ctx, 139, 8, 13, 30, '#d8b040');
  R(ctx, 140, 9, 11, 28, UK.ver);
  R(ctx, 141, 10, 9, 26, '#f4ead8');
  const name = jpName(id) || '名所';
  jpDraw(ctx, name, 142, 10 + floor((26 - jpH(name, 7, { vert: true })) / 2), UK.sumi, 7, { vert: true });
}

function seal(ctx: Ctx): void {
  R(ctx, 8, 82, 10, 10, UK.ver);
  R(ctx, 9, 83, 8, 8, '#e86a4a');
  jpDraw(ctx, '山', 9, 83, '#f4ead8', 7);
}

export const postcardArt = (id: string): Surface =>
  kept(`pc|${id}`, W, H, (ctx) => {
    paper(ctx);
    R(ctx, 4, 4, PRINT_W + 2, PRINT_H + 2, UK.sumi);
    ctx.drawImage(printArt(id), 5, 5);
    nameLabel(ctx, id);
    seal(ctx);
  });

const FAMOUS = /^(?:postcard[:|])?famous[:|](\w+)/;

/** The place whose print stands for it. */
function printed(id: string): string {
  const place = placeOf(id);
  if (isStampVillage(place)) return place;
  return place === 'hakone_yumoto' ? 'hakone' : souvId(place);
}

function artOf(id: string): Surface {
  const famous = FAMOUS.exec(id);
  return famous ? famousArt(famous[1]) : postcardArt(printed(id));
}

/** What a place's postcard shows, without the card. */
export const printOfPlace = (id: string): Surface => printArt(printed(id));

export const postcard = ((id?: string | null, canvas?: KeepsakeTarget | null) =>
  souvBlit(artOf(String(id ?? '')), canvas)) as KeepsakePainter;
