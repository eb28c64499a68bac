// The robot's drawing as other modules see it through the namespace. They carry on without any member that is missing.
export type { RigParams } from './params';
export type { LastDraw, PutDown } from './report';
export type { RobotAnim } from './vocabulary';
export type RobotApi = typeof import('./index').Robot;
