// An audio context for tests without a browser: its clock stands where the test puts it, and its nodes accept everything in silence.

const parameter = () => ({
  value: 0,
  setValueAtTime() {},
  linearRampToValueAtTime() {},
  exponentialRampToValueAtTime() {},
  setTargetAtTime() {},
  setValueCurveAtTime() {},
  cancelScheduledValues() {},
});

/** Any unknown member of a node is one of its parameters. */
function node(): object {
  const members: Record<string, unknown> = {
    connect: (to: object) => to,
    disconnect() {},
    start() {},
    stop() {},
    addEventListener() {},
  };
  return new Proxy(members, { get: (own, name: string) => (own[name] ??= parameter()) });
}

export class FakeContext extends EventTarget {
  static made: FakeContext[] = [];
  currentTime = 0;
  sampleRate = 8000;
  state: 'running' | 'suspended' = 'running';
  destination = node();
  constructor() {
    super();
    FakeContext.made.push(this);
    // biome-ignore lint/correctness/noConstructorReturn: every `create…` that isn't written out makes a plain node
    return new Proxy(this, {
      get: (own, name) => {
        const value = Reflect.get(own, name, own);
        if (value === undefined && String(name).startsWith('create')) return node;
        return typeof value === 'function' ? value.bind(own) : value;
      },
      set: (own, name, value) => Reflect.set(own, name, value, own),
    });
  }
  createBuffer(channels: number, length: number, sampleRate: number) {
    const data = Array.from({ length: channels }, () => new Float32Array(length));
    return { length, sampleRate, duration: length / sampleRate, getChannelData: (i: number) => data[i] };
  }
  private turn(state: this['state']): Promise<void> {
    this.state = state;
    this.dispatchEvent(new Event('statechange'));
    return Promise.resolve();
  }
  suspend = () => this.turn('suspended');
  resume = () => this.turn('running');
  close = () => Promise.resolve();
}
