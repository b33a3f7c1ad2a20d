import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { ToolFields } from '../../../desk-kit/tools/ToolFields';
import type { ToolAction } from '../../../desk-kit/tools/tool';
import type { Tools } from '../../../desk-kit/tools/useTools';

interface Props {
  of: Tools;
  title: string;
  lines: readonly (string | false | null | undefined)[];
  actions: readonly ToolAction[];
}

/** A record in a list, with what can be done about it. */
export const RecordWithActions = ({ of: tools, actions, ...record }: Props) => (
  <ListEntry>
    <RecordLine {...record} />
    <ToolFields of={tools} actions={actions} size="sm" />
  </ListEntry>
);
