import { useState } from 'react';
import { useWrite, type WriteOptions } from '../../desk-kit/write/useWrite';

/**
 * The write that a list offers for each of its records, one at a time. What it came to stands with its
 * record, since the end of the list may be far out of sight, and below the list once the record has left it.
 */
export function useRecordWrite<Answer, Input extends { id: string }>(
  options: WriteOptions<Answer, Input>,
) {
  const { busy, outcome, run } = useWrite(options);
  /** The id of the record that the latest write was for. */
  const [about, setAbout] = useState<string>();
  return {
    busy,
    run: (input: Input) => {
      if (!busy) setAbout(input.id);
      return run(input);
    },
    /** For the record's own `Outcome`. */
    toldAt: (id: string) => ({ outcome: id === about ? outcome : undefined }),
    /** For the `Outcome` below the list. */
    toldBelow: (listed: readonly string[] = []) => ({
      outcome: about !== undefined && listed.includes(about) ? undefined : outcome,
    }),
  };
}
