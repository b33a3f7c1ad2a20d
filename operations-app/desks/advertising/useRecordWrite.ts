import { useState } from 'react';
import { named } from '../../desk-kit/write/outcome';
import { useWrite, type WriteOptions } from '../../desk-kit/write/useWrite';

export interface NamedInput {
  id: string;
  /** For what is told once the record has left its list; its id where it has no other name. */
  name?: string;
}

const nameOf = ({ id, name }: NamedInput): string => name ?? id;

/**
 * The write that a list offers for each of its records, one at a time. What it came to stands with its
 * record, since the end of the list may be far out of sight, and below the list once the record has left it.
 */
export function useRecordWrite<Answer, Input extends NamedInput, Still = undefined>(
  options: WriteOptions<Answer, Input, Still>,
) {
  const { busy, outcome, run } = useWrite({
    ...options,
    of: (input) => ({ id: input.id, name: nameOf(input) }),
  });
  /** What the latest write was for. */
  const [about, setAbout] = useState<NamedInput>();
  return {
    busy,
    run: (input: Input) => {
      if (!busy) setAbout(input);
      return run(input);
    },
    /** For the record's own `Outcome`. */
    toldAt: (id: string) => ({ outcome: id === about?.id ? outcome : undefined }),
    /** For the `Outcome` below the list. */
    toldBelow: (listed: readonly string[] = []) => ({
      outcome:
        about && outcome && !listed.includes(about.id) ? named(nameOf(about), outcome) : undefined,
    }),
  };
}
