import type { ComponentProps } from 'react';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { OpenRecord, type OpenRecordProps } from './OpenRecord';

interface Props extends Pick<ComponentProps<typeof RecordLine>, 'title' | 'mark' | 'lines'> {
  opens: OpenRecordProps;
}

/** A record in a list of the finance desk, with the way to it. */
export const MoneyRecord = ({ opens, ...line }: Props) => (
  <ListEntry>
    <RecordLine {...line} actions={<OpenRecord {...opens} />} />
  </ListEntry>
);
