// Where the robot's hands lie at the controls, which his rig follows. Each cab has a record of its own and moves it every frame.
import type { CabDesk } from '../../../robot/params';

export const newDesk = (near: [number, number], far: [number, number], reach: number): CabDesk => ({
  hN: near,
  hF: far,
  gN: 1,
  gF: 1,
  pt: 0,
  ptx: 6,
  pty: -6,
  call: false,
  lx: 0,
  ly: 0,
  lean: 0,
  turn: 0.82,
  hx: 0,
  hy: 0,
  reach,
});
