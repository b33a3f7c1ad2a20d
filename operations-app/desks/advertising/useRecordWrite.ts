import { useState } from 'react';
import { named } from '../../desk-kit/outcome/outcome';
import { useWrite, type WriteOptions } from '../../desk-kit/write/useWrite';

export interface NamedInput {
  id: string;
  /** For what is told once the record has left its list; its id where it has no other name. */
  name?: string;
}

const nameOf = ({ id, name }: NamedInput): string => name ?? id;

/** The write that a list offers for each of its records, one at a time. */
export function useRecordWrite<Answer, Input extends NamedInput, Still = undefined>(
  options: Omit<WriteOptions<Answer, Input, Still>, 'of'>,
) {
  const { busy, outcome, run } = useWrite({
    ...options,
    of: (input) => ({ id: input.id, name: nameOf(input) }),
  });
  /** What the latest write was for. */
  const [about, setAbout] = useState<NamedInput>();
  return {
    busy,
    run: (input: Input, typed?: string) => {
      if (!busy) setAbout(input);
      return run(input, typed);
    },
    /** For the `RecordList` of the records with these ids: one that has left it is named. */
    toldIn: (listed: readonly string[]) => ({
      about: about?.id,
      of: {
        outcome:
          about && outcome && !listed.includes(about.id) ? named(nameOf(about), outcome) : outcome,
      },
    }),
  };
}
