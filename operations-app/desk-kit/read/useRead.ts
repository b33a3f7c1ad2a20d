import {
  type QueryKey,
  type UseQueryOptions,
  type UseQueryResult,
  useQuery,
} from '@tanstack/react-query';

/** What may become of a read's last answer; each goes further than the one before it. */
export const OLD_ANSWERS = [
  /** It stays through everything, after a failure under a line that says so. */
  'stays',
  /** It stays while the connection is bad, but gives way when the service refuses. */
  'goes when refused',
  'goes when failed',
  /** Also while a later read only waits for a connection: somebody decides on it within seconds. */
  'goes when offline',
  /** Also while a later read runs. */
  'goes when read again',
] as const;

export type OldAnswer = (typeof OLD_ANSWERS)[number];

declare module '@tanstack/react-query' {
  interface Register {
    /** What a read says of itself, beside its key. */
    queryMeta: { oldAnswer?: OldAnswer };
  }
}

/** A read as `DeskRead` draws it: it brings along what becomes of its last answer. */
export type Read<Data> = UseQueryResult<Data> & { oldAnswer: OldAnswer | undefined };

/** `useQuery` for a read that `DeskRead` draws. */
export const useRead = <Answer, Data, Key extends QueryKey>(
  read: UseQueryOptions<Answer, Error, Data, Key>,
): Read<Data> => ({ ...useQuery(read), oldAnswer: read.meta?.oldAnswer });
