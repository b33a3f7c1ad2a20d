import { Button, Card, Section } from '@vemora/ui';
import { useState } from 'react';
import { getSupportCaseContext, type SupportCaseContext } from '../../../api/support/support';
import { Lines } from '../../../desk-kit/layout/Lines';
import { refusalOr } from '../../../desk-kit/outcome/failureWords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { textToSend } from '../../../desk-kit/typedValues';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { contextLines } from './contextLines';

interface Props {
  caseId: string;
  /** As typed. */
  reason: string;
}

/** The customer and the order behind the case, read only on demand since every look is recorded. */
export function CustomerContext({ caseId, reason }: Props) {
  const [context, setContext] = useState<SupportCaseContext>();
  const look = useWrite({
    send: () => getSupportCaseContext(caseId, textToSend(reason)),
    done: null,
    failed: refusalOr('Could not load the context.'),
  });
  const show = async () => {
    const done = await look.run();
    if (done) setContext(done.answer);
  };
  return (
    <Card>
      <Section
        title="Customer & order context (read-only)"
        description="Each view is recorded in the case history with your name and the reason above. Sensitive fields are masked."
      >
        <Button variant="secondary" size="sm" disabled={look.busy} onPress={show}>
          Show context
        </Button>
        <Outcome of={look} />
        {context && <ContextView ctx={context} />}
      </Section>
    </Card>
  );
}

export const ContextView = ({ ctx }: { ctx: SupportCaseContext }) => (
  <Lines variant="bodySmall" selectable of={contextLines(ctx)} />
);
