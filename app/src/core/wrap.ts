// The remainder that `%` doesn't give: within 0 up to n for negative numbers too, as an hour before midnight or a tile left of the frame.
export const wrap = (v: number, n: number): number => ((v % n) + n) % n;
