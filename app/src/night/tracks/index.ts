// `QM.TRACKS`: the five songs of the rhythm night. A song's score and charts are made when they are first read.
import { QM } from '../../core/qm';
import type { NightTracks } from '../track';
import { makeTrack } from './make-track';
import { midi } from './notation';
import { hyakkiYako } from './songs/hyakki-yako';
import { kappaRiver } from './songs/kappa-river';
import { kitsunebi } from './songs/kitsunebi';
import { tanukiJuku } from './songs/tanuki-juku';
import { yokaiExpress } from './songs/yokai-express';

const battle: NightTracks = {
  tanuki_juku: makeTrack(tanukiJuku),
  kitsunebi: makeTrack(kitsunebi),
  kappa_river: makeTrack(kappaRiver),
  hyakki_yako: makeTrack(hyakkiYako),
};

QM.TRACKS = { night1: makeTrack(yokaiExpress), ...battle };
QM.BATTLE_TRACKS = Object.keys(battle);
QM._trackUtil = { midi };
