// What developers reach from the console: previews, long simulations, and the live engine's state.
import { TOWNS } from '../ambience';
import { SFX } from '../effects';
import * as kit from '../kit';
import { live } from '../state';
import { render } from './render';
import { simulate } from './simulate';

/**
 * Gathers what the console may call into one object: the functions that render and simulate,
 * copied lists of names, a chosen set of the kit's functions, and a reader of the live engine. The
 * lists and the kit's set are made once on loading, while the engine is read anew at each call.
 */
function library() {
  const { mtof, rnd, G, O, F, P, noise, perc, ahr, tone, bell, pluck, ksBuffer, shaku, pianoNote } = kit;
  const { texture, voice, paChain } = kit;
  const nodes = { mtof, rnd, G, O, F, P, noise, perc, ahr, tone };
  return { ...nodes, bell, pluck, ksBuffer, shaku, pianoNote, texture, voice, paChain };
}

/** Picked up by `QM.Audio`. */
export const preview = {
  _sfxNames: Object.keys(SFX),
  _towns: [...TOWNS],
  _render: render,
  _sim: simulate,
  _state: state,
  _lib: library(),
};

/**
 * Gives null while no engine is live. A layer is listed when its target is above 0, and a voice
 * counts while its end lies ahead: ends of 4 and 5.5 at time 5 make one.
 */
function state() {
  if (!live) return null;
  const { amb, musicSession, track, radio } = live;
  const { phase, place, town, season, weather, speed, tunnel, duck, wx, tier, scratches, inside, scenery } = amb;
  return {
    phase,
    place,
    town,
    season,
    weather,
    speed,
    tunnel,
    duck,
    layers: Object.keys(amb.L).filter((name) => amb.L[name].target > 0),
    voices: amb.ends.filter((end) => end > live!.ctx.currentTime).length,
    music: musicSession?.name ?? null,
    track: track?.id ?? null,
    wx,
    train: { tier, scratches, inside, scenery },
    radio: radio && {
      on: radio.on,
      station: radio.station,
      bar: radio.cur?.next ?? null,
      bars: radio.cur?.nBars ?? null,
      dying: radio.dying.length,
    },
  };
}
