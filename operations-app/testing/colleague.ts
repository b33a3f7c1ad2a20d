import { screen, waitFor } from '@testing-library/react-native';
import { apiFetch } from '../core/client';
import type { installSandbox } from './installSandbox';

type Installed = ReturnType<typeof installSandbox>;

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
  sandbox: Installed,
  { change, send, says = /changed/ }: Case,
): Promise<void> {
  const before = sandbox.writes();
  await change();
  await send();
  await waitFor(() => expect(screen.getAllByText(says)).not.toHaveLength(0));
  expect(sandbox.writes()).toEqual(before);
}

/** For what the sandbox's world doesn't hold: from now on an address answers as a colleague has changed it. */
export async function changeAnswer<Answer>(
  sandbox: Installed,
  address: string,
  change: (answer: Answer) => void,
): Promise<void> {
  const answer = await apiFetch<Answer>(address, { asWritten: true });
  change(answer);
  sandbox.answer('GET', address, 200, answer);
}
