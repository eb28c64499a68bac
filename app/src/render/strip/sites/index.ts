// Brings the building sites of both layouts, and the tame yokai who live and help there, into the common table.
import { register } from '../../painters';
import { s16Friends } from './friends';
import { s16Prep } from './memory';
import { s16Tall, s16Wide } from './passes';
import { s16Glow } from './spirit-glow';
import { s16Yokai } from './spirits';
import { s16Draw } from './things';

register({ s16Prep, s16Wide, s16Tall, s16Draw, s16Friends, s16Yokai, s16Glow });
