/*
 * Samples an hour in steps of a tenth of a second and checks the rules of pair and sale at each
 * moment. Both functions refill one shared record, so results are read or copied before the next
 * call.
 */
import { describe, expect, it } from 'vitest';
import { duo } from './pair';
import { shopDuo } from './sale';

const hours = Array.from({ length: 36000 }, (_, i) => i / 10);

describe('two people together', () => {
  it('bow to each other, and else one talks while the other listens', () => {
    let [bows, talks] = [0, 0];
    for (const t of hours) {
      const [a, b] = [0, 1].map((role) => duo(3, t, role).anim);
      // Moments of a photo or of pointing count as neither.
      if (a === 'bow' || b === 'bow') bows++;
      else if (a === 'talk' || b === 'talk') {
        talks++;
        expect([a, b].sort()).toEqual(['listen', 'talk']);
      }
    }
    expect(bows).toBeGreaterThan(0);
    expect(talks).toBeGreaterThan(bows);
  });
});

describe('a sale', () => {
  it('brings the customer to the door before the two bow', () => {
    let last = { ...shopDuo(2, 0) };
    let sales = 0;
    for (const t of hours) {
      // Without the copy, `last` and `now` would be one object and no jump could show. Walking at
      // 12 pixels a second gives steps of about 1.2.
      const now = { ...shopDuo(2, t) };
      // Nobody jumps: a step between two moments is small, and who is gone was faint.
      if (now.cust && last.cust) expect(Math.abs(now.cd - last.cd)).toBeLessThan(2);
      if (!now.cust && last.cust) expect(last).toMatchObject({ out: true, al: 0.3 });
      if (now.cust === 'give' && last.cust !== 'give') sales++;
      last = now;
    }
    expect(sales).toBeGreaterThan(40);
  });

  it('waits for dry weather', () => {
    for (const t of hours) {
      const { cust, act } = shopDuo(2, t, { rain: true, summer: true });
      expect([cust, act === 'call']).toEqual([null, false]);
    }
  });
});
