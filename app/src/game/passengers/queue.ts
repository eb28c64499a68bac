// Who comes to the station today.
import { PASSENGERS } from '../../data/passengers';
import { state } from '../records';

/** The passengers expected today: those whose story falls due, then a seeded draw. */
export function buildQueue(r: () => number): string[] {
  // One to three passengers, or two to four once the bench is repaired.
  const n = 1 + Math.floor(r() * 3) + (state.repairs.bench ? 1 : 0);
  const queue: string[] = [];
  // Due stories ignore n: if they already reach it, the draw below adds nobody.
  for (const [id, arc] of Object.entries(state.arcs)) if (arc.stage && (arc.due ?? 0) <= state.day) queue.push(id);

  const liked = state.lastPattern?.kind;
  const pool: { id: string; w: number }[] = [];
  for (const [id, p] of Object.entries(PASSENGERS)) {
    const onArc = Object.hasOwn(state.arcs, id) && state.arcs[id].stage;
    if (queue.includes(id) || onArc || p.city || !p.scenes?.meet || (p.minDay ?? 0) > state.day) continue;
    // A liked pattern makes the weight 4 instead of 1; for somebody already met that becomes 2.4
    // or 0.6.
    const w = 1 + (liked && p.likes.includes(liked) ? 3 : 0);
    pool.push({ id, w: Object.hasOwn(state.met, id) ? w * 0.6 : w });
  }
  while (queue.length < n && pool.length > 0) {
    // With weights 1, 4 and 0.6 and r() at 0.5, x goes 2.8, 1.8, -2.2 and picks the second. The
    // loop stops short of the last entry, which takes whatever rounding leaves over.
    let x = r() * pool.reduce((sum, p) => sum + p.w, 0);
    let i = 0;
    for (; i < pool.length - 1; i++) {
      x -= pool[i].w;
      if (x <= 0) break;
    }
    queue.push(pool.splice(i, 1)[0].id);
  }
  return queue;
}
