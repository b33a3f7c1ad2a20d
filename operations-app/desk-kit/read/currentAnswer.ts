interface Read<Data> {
  data?: Data;
  isError: boolean;
  fetchStatus: 'fetching' | 'paused' | 'idle';
}

/** The answer of a read; nothing once a later read failed, or while one waits for a connection. */
export const currentAnswer = <Data>({
  data,
  isError,
  fetchStatus,
}: Read<Data>): Data | undefined => (isError || fetchStatus === 'paused' ? undefined : data);
