import { useWrite, type WriteOptions } from '../../desk-kit/write/useWrite';

type Options<Input> = Pick<WriteOptions<unknown, Input>, 'send' | 'done' | 'tellAt'>;

/** A write of this desk. One moves parcels between its lists, and a refusal often means that one has moved. */
export const useLogisticsWrite = <Input = void>(options: Options<Input>) =>
  useWrite<unknown, Input>({
    ...options,
    failed: 'That did not work.',
    refresh: (family) => family.startsWith('logistics'),
    refreshAlways: true,
  });
