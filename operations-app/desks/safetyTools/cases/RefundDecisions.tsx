import { Card, ChoiceButtons, Section } from '@vemora/ui';
import { RawAnswer } from '../../../desk-kit/tools/RawAnswer';
import { ToolCard } from '../../../desk-kit/tools/ToolCard';
import type { Tools } from '../../../desk-kit/tools/useTools';
import { refundDecisions } from '../queries';
import {
  ABOUT_REFUND_DECISIONS,
  REFUND_DECISION_VIEWS,
  REFUND_TOOLS,
  type RefundDecisionView,
} from './refundTools';

const VIEWS = REFUND_DECISION_VIEWS.map((value) => ({ value, label: value }));

interface Props {
  of: Tools;
  view: RefundDecisionView;
  onView: (view: RefundDecisionView) => void;
}

export const RefundDecisions = ({ of: tools, view, onView }: Props) => (
  <>
    <Card>
      <Section title="Refund decisions" description={ABOUT_REFUND_DECISIONS}>
        <ChoiceButtons label="Decisions" options={VIEWS} value={view} onValueChange={onView} />
        <RawAnswer
          key={view}
          read={refundDecisions(view)}
          failed="Could not load the refund decisions."
        />
      </Section>
    </Card>
    {REFUND_TOOLS.map((card) => (
      <ToolCard key={card.title} of={tools} {...card} />
    ))}
  </>
);
