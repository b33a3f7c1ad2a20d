import { setImmediate as turn } from 'node:timers/promises';

export type Platform = 'android' | 'ios';

/** What outlives the end of the application. */
export class Disk {
  readonly storage = new Map<string, string>();
  readonly secrets = new Map<string, string>();
}

interface Timer {
  run: () => void;
  at: number;
  every?: number;
}

/** Whatever comes within this time belongs to the step before it. */
const STEP_MS = 1000;

/** The phone's time. Between two steps of a test it stands, and in a step it runs as fast as the work is done. */
export class Clock {
  now = 0;
  private readonly timers = new Map<number, Timer>();
  private last = 0;
  private awaited = 0;

  start = (run: () => void, after = 0, every?: number): number => {
    this.last += 1;
    this.timers.set(this.last, { run, at: this.now + after, every });
    return this.last;
  };

  stop = (id: number): void => {
    this.timers.delete(id);
  };

  /** The step goes on until this has come. */
  async during<Result>(coming: Promise<Result>): Promise<Result> {
    this.awaited += 1;
    try {
      return await coming;
    } finally {
      this.awaited -= 1;
    }
  }

  /** Lets time go by, and longer while something is still awaited. */
  async pass(length = STEP_MS): Promise<void> {
    let end = this.now + length;
    for (;;) {
      await turn();
      if (this.awaited) {
        end = this.now + length;
        continue;
      }
      const [next] = [...this.timers].sort(([, one], [, other]) => one.at - other.at);
      if (!next || next[1].at > end) {
        this.now = end;
        return;
      }
      const [id, { run, at, every }] = next;
      this.now = Math.max(this.now, at);
      if (every === undefined) this.timers.delete(id);
      else next[1].at = this.now + Math.max(every, 1);
      run();
    }
  }
}

/** What the application's surroundings know of it, and a test asks. */
export class Device {
  readonly clock = new Clock();
  readonly window = { width: 390, height: 844 };
  /** Addresses that the application handed to the system. */
  readonly opened: string[] = [];
  /** What ends or spoils an application on a real phone. */
  readonly faults: string[] = [];
  /** The application was left by Android's back button. */
  left = false;

  constructor(
    readonly platform: Platform,
    readonly service: (request: Request) => Response | Promise<Response>,
    readonly disk = new Disk(),
  ) {}
}
