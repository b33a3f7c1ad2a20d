import {
  type HandoverWorld,
  handoverService,
  newHandoverWorld,
} from '../src/testing/handoverService';

const KEPT = 'vemora.host.handovers';

/** The service of one device. All devices on this page, and in other tabs, share its world. */
export const serviceFor = (pinLifeMs: number, answerMs: number) =>
  handoverService({
    read: (): HandoverWorld => {
      const stored = window.localStorage.getItem(KEPT);
      return stored ? JSON.parse(stored) : newHandoverWorld();
    },
    write: (world) => window.localStorage.setItem(KEPT, JSON.stringify(world)),
    pinLifeMs,
    before: () => new Promise((resolve) => setTimeout(resolve, answerMs)),
  });

export const forgetHandovers = () => window.localStorage.removeItem(KEPT);

const SIGHT = 'vemora.host.cameraSight';

/** What a code on one device's screen says, for the other's camera. */
export const codeInSight = {
  show: (text: string) => window.localStorage.setItem(SIGHT, text),
  hide: () => window.localStorage.removeItem(SIGHT),
  scan: () => window.localStorage.getItem(SIGHT) ?? '',
};
