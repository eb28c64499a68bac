// The robot's drawing as other modules see it through the namespace.
export type RobotApi = {};
