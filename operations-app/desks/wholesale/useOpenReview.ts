import type { UseQueryResult } from '@tanstack/react-query';
import { useState } from 'react';
import { isSettled } from '../../desk-kit/read/isSettled';

export type OpenReview = ReturnType<typeof useOpenReview>;

/** Of the records of a list, one is under review at a time. */
export function useOpenReview(list: UseQueryResult) {
  const [openId, open] = useState<string>();
  return {
    openId,
    toggle: (id: string) => open(id === openId ? undefined : id),
    close: () => open(undefined),
    /** Nothing can be decided on while the list is read again. */
    ready: isSettled(list),
  };
}
