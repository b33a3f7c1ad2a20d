import { useState } from 'react';
import { useWrite, type WriteOptions, type WriteOutcome } from '../../desk-kit/write/useWrite';

/** What a `RecordList` asks about the write of its records. */
export interface RecordWrite {
  outcome?: WriteOutcome;
  /** The id of the record that the latest write was for. */
  about?: string;
}

/** The write that a list offers for each of its records, one at a time. */
export function useRecordWrite<Answer, Input extends { id: string }>(
  options: WriteOptions<Answer, Input>,
) {
  const { busy, outcome, run } = useWrite(options);
  const [about, setAbout] = useState<string>();
  return {
    busy,
    outcome,
    about,
    run: (input: Input) => {
      if (!busy) setAbout(input.id);
      return run(input);
    },
  };
}
