import { ListGroup, Row, ThemedText } from '@vemora/ui';
import type { ReactNode } from 'react';
import { ActionsBeside } from '../layout/ActionsBeside';
import { Lines } from '../layout/Lines';
import { ListEntry } from '../layout/ListEntry';
import { NamedRecord } from '../outcome/NamedRecord';
import { Outcome } from '../outcome/Outcome';
import type { AsSeen } from '../write/asSeen';
import { ToolFields } from './ToolFields';
import type { Kinds, ToolRow } from './tool';
import { useToolForm } from './useToolForm';
import { type Tools, toolsFor } from './useTools';

export interface ToolRecord extends Partial<ToolRow> {
  id: string;
  /** What it is called where the record itself doesn't show any more. */
  name: string;
  /** The record in one line. */
  line: string;
  /** What else is known, a muted line each. */
  notes?: readonly string[];
  /** What somebody wrote about it, as plain as its line. */
  said?: string;
  /** Fields that go with a success, such as a message that the next button would send once more. */
  once?: readonly string[];
  /** What somebody writes there, such as 'decision': it is kept while they read up elsewhere. */
  draft?: string;
  /** Buttons that send nothing. */
  beside?: ReactNode;
  /** Buttons above the fields, for what comes before anything is typed. */
  first?: Pick<ToolRecord, 'actions' | 'beside'>;
}

interface Props {
  of: Tools;
  records: readonly ToolRecord[];
  /** What the fields of each record must be. */
  kinds?: Kinds;
  /** Said where there is none. */
  none?: string;
  /** What a decision on one of them rests on: `asSeen(read, (data, id: string) => its row)`. */
  restsOn?: AsSeen<unknown, string>;
}

/** Records with fields and buttons of their own, which send one request at a time between them. */
export const ToolRecords = ({ of: tools, records, kinds = {}, none, restsOn }: Props) =>
  records.length ? (
    <ListGroup>
      {records.map((record) => (
        <NamedRecord key={record.id} name={record.name}>
          <Entry
            of={toolsFor(tools, record, restsOn)}
            record={record}
            kinds={kinds}
            restsOn={restsOn}
          />
        </NamedRecord>
      ))}
    </ListGroup>
  ) : (
    none && <ThemedText tone="muted">{none}</ThemedText>
  );

interface EntryProps extends Pick<Props, 'of' | 'restsOn'> {
  record: ToolRecord;
  kinds: Kinds;
}

function Entry({ of, record, kinds, restsOn }: EntryProps) {
  const { id, line, notes = [], said, actions = [], fields, beside, first, once, draft } = record;
  const form = useToolForm(kinds, { of: id, once, draft });
  if (restsOn) form.restsOn(restsOn.read);
  const words = (
    <>
      <ThemedText variant="bodySmall" selectable>
        {line}
      </ThemedText>
      {notes.map((note) => (
        <ThemedText key={note} variant="caption" tone="muted" selectable>
          {note}
        </ThemedText>
      ))}
      {said && <Lines of={[said]} variant="bodySmall" selectable />}
    </>
  );
  const own = { ...of, form, ids: `${of.ids}${id}-` };
  const tools = (
    <ToolFields of={own} fields={fields} actions={actions} beside={beside} size="sm" told={id} />
  );
  return (
    <ListEntry>
      {/* Buttons alone stand at the end of the line. */}
      <ActionsBeside actions={!fields && tools}>{words}</ActionsBeside>
      {first && (
        <Row wrap gap={2}>
          {first.beside}
          <ToolFields of={own} actions={first.actions ?? []} size="sm" told={id} />
        </Row>
      )}
      {fields && tools}
      {/* The buttons themselves may change with it. */}
      <Outcome of={own} about={id} />
    </ListEntry>
  );
}
