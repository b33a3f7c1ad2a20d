import { LoadingSkeleton } from '@vemora/ui';
import type { ComponentProps } from 'react';
import { FailedReadNotice } from '../../desk-kit/read/FailedReadNotice';

interface Props {
  of: ComponentProps<typeof FailedReadNotice>['of'] & { isLoading: boolean };
  /** Said when it failed. */
  title: string;
}

/** Says that something is first read, or that it couldn't be; what was read stands further down. */
export const ReadState = ({ of, title }: Props) =>
  of.isLoading ? (
    <LoadingSkeleton shape="list" rows={3} />
  ) : (
    <FailedReadNotice of={of} title={title} compact={false} />
  );
