import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { ToolFields } from '../../../desk-kit/tools/ToolFields';
import type { ToolAction } from '../../../desk-kit/tools/tool';
import { type Tools, toolsFor } from '../../../desk-kit/tools/useTools';
import type { AsSeen } from '../../../desk-kit/write/asSeen';

export interface RecordWithActions {
  id: string;
  /** What it is called where the record itself doesn't show any more. */
  name: string;
  line: string;
  notes: readonly string[];
  actions: readonly ToolAction[];
}

interface Props {
  of: Tools;
  records: readonly RecordWithActions[];
  /** Said where there is none. */
  none?: string;
  /** The row of a record, which a decision on it rests on. */
  restsOn: AsSeen<unknown, string>;
}

/** Records whose buttons all send the one note of their section. */
export const RecordsWithActions = ({ of: tools, records, none, restsOn }: Props) => (
  <RecordList of={records} rowKey="id" empty={none}>
    {(record) => (
      <ListEntry>
        <RecordLine title={record.line} lines={record.notes} />
        <ToolFields of={toolsFor(tools, record, restsOn)} actions={record.actions} size="sm" />
      </ListEntry>
    )}
  </RecordList>
);
