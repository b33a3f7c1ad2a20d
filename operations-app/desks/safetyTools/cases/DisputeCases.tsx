import { Button, Card, Row, Section, ThemedText } from '@vemora/ui';
import { View } from 'react-native';
import type { DisputeCaseEntry, DisputeCaseRecord } from '../../../api/safetyTools/disputeCases';
import { KeepsRoom } from '../../../desk-kit/layout/KeepsRoom';
import { useListAbove } from '../../../desk-kit/layout/useListAbove';
import { useOpenedInSight } from '../../../desk-kit/layout/useOpenedInSight';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { type Read, useRead } from '../../../desk-kit/read/useRead';
import { Data } from '../../../desk-kit/record/Data';
import { ToolCard } from '../../../desk-kit/tools/ToolCard';
import { ToolFields } from '../../../desk-kit/tools/ToolFields';
import { type Tools, toolsFor } from '../../../desk-kit/tools/useTools';
import { spacedCode } from '../../../desk-kit/words';
import { disputeCase } from '../queries';
import { ComplaintQueue } from './ComplaintQueue';
import { DETAILED_TOOLS, type DisputeCaseView, decisionsOn } from './caseTools';
import { useVersionOfAnswer } from './useVersionOfAnswer';

interface Props {
  of: Tools;
  view: DisputeCaseView;
  onView: (view: DisputeCaseView) => void;
  /** The id of the open case, or an empty text. */
  caseId: string;
  onOpen: (caseId: string) => void;
  /** The detailed tools are shown. */
  detailed: boolean;
  onDetailed: (shown: boolean) => void;
  foodOrderId?: string;
  /** Nothing but the one case that the screen was opened for. */
  single: boolean;
}

/** Where the worker is among the cases outlives the tab, so others keep it. */
export function DisputeCases({
  of,
  view,
  onView,
  caseId,
  onOpen,
  detailed,
  onDetailed,
  foodOrderId,
  single,
}: Props) {
  const tools = useVersionOfAnswer(of);
  const selected = useRead(disputeCase(caseId));
  useListAbove(caseId);
  const open = ({ dispute_id, version }: DisputeCaseEntry) => {
    // "Case updated." was said of the last one.
    tools.clear();
    onOpen(dispute_id);
    // Before it is drawn: the note begins here.
    tools.form.restsOn(disputeCase(dispute_id));
    tools.form.set({ case: dispute_id, ver: String(version), note: '' });
  };
  const toggleTools = () => {
    const shown = selected.data?.case;
    if (shown) tools.form.set({ case: shown.dispute_id, ver: String(shown.version) });
    onDetailed(!detailed);
  };
  return (
    <>
      {!single && (
        <ComplaintQueue view={view} foodOrderId={foodOrderId} onView={onView} onOpen={open} />
      )}
      {caseId !== '' && (
        <SelectedComplaint key={caseId} of={selected} tools={tools} single={single} />
      )}
      <Row>
        <Button variant="secondary" disabled={single && !isSettled(selected)} onPress={toggleTools}>
          {detailed ? 'Hide detailed case tools' : 'Detailed decisions and evidence tools'}
        </Button>
      </Row>
      {detailed && DETAILED_TOOLS.map((card) => <ToolCard key={card.title} of={tools} {...card} />)}
    </>
  );
}

const BEGINNING = 60;

/** Enough to know it again: it has no other name here. */
const nameOf = ({ description }: DisputeCaseRecord['case']): string =>
  description && description.length > BEGINNING
    ? `${description.slice(0, BEGINNING)}…`
    : description || 'Complaint';

interface SelectedProps extends Pick<Props, 'single'> {
  of: Read<DisputeCaseRecord>;
  tools: Tools;
}

function SelectedComplaint({ of: selected, tools, single }: SelectedProps) {
  const top = useOpenedInSight();
  return (
    <View ref={single ? undefined : top}>
      <Card>
        <Section title="Selected complaint">
          <KeepsRoom away={selected.isFetching}>
            <DeskRead
              of={selected}
              errorTitle="Could not open complaint."
              compact
              loading="Loading complaint…"
            >
              {({ case: shown, evidence, linked }) => (
                <>
                  <ThemedText>{shown.description || 'No description'}</ThemedText>
                  <ThemedText variant="bodySmall">{spacedCode(shown.status)}</ThemedText>
                  <Data value={evidence} />
                  <Data value={linked} />
                  <ToolFields
                    of={toolsFor(tools, { id: shown.dispute_id, name: nameOf(shown) }, undefined)}
                    {...decisionsOn(shown)}
                  />
                  <ThemedText variant="caption" tone="muted">
                    Refund decisions require the existing authorized financial review.
                  </ThemedText>
                </>
              )}
            </DeskRead>
          </KeepsRoom>
        </Section>
      </Card>
    </View>
  );
}
