import { queryOptions, type UseQueryOptions } from '@tanstack/react-query';
import { apiFetch } from '../../core/client';
import { DeskRead } from '../read/DeskRead';
import type { ReadFamily } from '../read/readFamilies';
import { useRead } from '../read/useRead';
import { Data } from '../record/Data';

type RawKey = readonly [ReadFamily, ...unknown[]];

export type RawRead = UseQueryOptions<unknown, Error, unknown, RawKey>;

/** A read whose answer is shown as it comes. What follows the family narrows the read. */
export const rawRead = (address: string, ...queryKey: RawKey) =>
  queryOptions({ queryKey, queryFn: () => apiFetch(address, { asWritten: true }) });

interface Props {
  read: RawRead;
  /** Heads the failure, such as "Could not load the violations." */
  failed: string;
}

/** An answer as the service wrote it. */
export function RawAnswer({ read, failed }: Props) {
  return (
    <DeskRead of={useRead(read)} errorTitle={failed} compact>
      {(value) => <Data value={value} />}
    </DeskRead>
  );
}
