// What the ride's picture knows of the line: where its tunnels and crossings are and how far the screen reaches. Every question
// answers undefined while there is no picture to ask, or when the picture fails; the callers then know a layout of their own.
import { QM } from '../../core/qm';
import type { RideAnchors } from '../../core/records/view';
import type { RenderApi } from '../../render/api';

type Question = '_rideSet' | 'rideAhead' | 'tunnelLen' | 'tunnelAt' | 'inTunnel' | 'rideCrossing';
type Asked<Q extends Question> = NonNullable<RenderApi[Q]>;

const failed = new Set<Question>();

function ask<Q extends Question>(question: Q, ...args: Parameters<Asked<Q>>): ReturnType<Asked<Q>> | null | undefined {
  const answer = QM.Render?.[question] as ((...args: unknown[]) => unknown) | undefined;
  if (!answer) return undefined;
  try {
    return (answer(...args) ?? null) as ReturnType<Asked<Q>> | null;
  } catch (error) {
    if (!failed.has(question)) console.error(`[game] ride scenery: ${question}`, error);
    failed.add(question);
    return undefined;
  }
}

/** Moves the picture to a distance along the line, at a speed. */
export const showRideAt = (distance: number, speed: number) => void ask('_rideSet', distance, speed);

/** From the engine's window to the screen's edge ahead. */
export const screenAhead = () => ask('rideAhead');

export const tunnelLength = (start: number) => ask('tunnelLen', start);

/** The tunnel whose bore holds a point of the line; null for none. */
export const tunnelAt = (point: number, anchors: RideAnchors | null) => ask('tunnelAt', point, anchors);

export const insideTunnel = (distance: number, x: number, anchors: RideAnchors | null) =>
  ask('inTunnel', distance, x, anchors);

/** The level crossing in the picture; null for none. */
export const drawnCrossing = () => ask('rideCrossing');
