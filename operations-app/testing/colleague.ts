import { screen, waitFor } from '@testing-library/react-native';
import type { installSandbox } from './installSandbox';

interface Case {
  /** What a colleague does meanwhile, straight in the sandbox's world: the screen isn't told. */
  change: () => unknown;
  /** The worker's last press, such as `() => pressInDialog('Approve refund')`. */
  send: () => Promise<unknown>;
  /** What the worker is told. */
  says?: RegExp;
}

/** A colleague's change that the screen hasn't read lets nothing out, and the worker is told. */
export async function expectHeld(
  sandbox: ReturnType<typeof installSandbox>,
  { change, send, says = /changed/ }: Case,
): Promise<void> {
  const before = sandbox.writes();
  change();
  await send();
  await waitFor(() => expect(screen.getAllByText(says)).not.toHaveLength(0));
  expect(sandbox.writes()).toEqual(before);
}
