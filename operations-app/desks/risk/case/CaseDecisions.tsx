import { Button, Row, Stack, TextInput, ThemedText } from '@vemora/ui';
import { View } from 'react-native';
import type { RiskCaseRecord } from '../../../api/risk/risk';
import { DecisionDialog, type DecisionWords } from '../../../desk-kit/decide/DecisionDialog';
import { tooShort } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { Note } from '../../../desk-kit/layout/Note';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { dotted } from '../../../desk-kit/words';
import { dispositionLabel, VIOLATION } from '../riskWords';
import { LEAST_TEXT, type Resolution, type RiskWork } from './useRiskWork';

interface Props {
  of: RiskCaseRecord;
  work: RiskWork;
}

/** What can be decided on an open case. */
export function CaseDecisions({ of: record, work }: Props) {
  const { status, version } = record;
  const { escalation, investigate, escalate, busy } = work;
  return (
    <>
      {status === 'OPEN' && (
        <Button disabled={busy} onPress={() => investigate.run(version)}>
          Start investigation
        </Button>
      )}
      <SendForm
        // The end of the card tells of every action.
        of={{ busy, form: escalation }}
        label="Escalate"
        variant="secondary"
        onSend={() => escalate.run(version)}
      >
        <TextInput label="Escalation reason" {...escalation.field('escalation')} />
      </SendForm>
      <ResolveCase of={record} work={work} />
    </>
  );
}

function ResolveCase({ of: record, work }: Props) {
  const { status, dispositions, violation_confirmation } = record;
  const { chosen, resolution, resolve, busy } = work;
  const investigated = status === 'REVIEWED';
  const mayChoose = (disposition: string) =>
    dispositions.includes(disposition) &&
    (disposition !== VIOLATION || (investigated && !violation_confirmation?.pending));
  // What was chosen counts only as long as it is allowed.
  const disposition = mayChoose(chosen.values.disposition) ? chosen.values.disposition : undefined;
  const { evidence } = resolution.values;
  const ready =
    disposition !== undefined &&
    resolution.complete &&
    (disposition !== VIOLATION || isLongEnough(evidence, LEAST_TEXT));
  return (
    <Stack gap={3}>
      <ThemedText variant="subheading">Resolve with a disposition</ThemedText>
      <View role="group" aria-label="Disposition">
        <Row wrap gap={2}>
          {dispositions.map((each) => (
            <Button
              key={each}
              size="sm"
              chosen={each === disposition}
              disabled={busy || !mayChoose(each)}
              onPress={() => chosen.set({ disposition: each })}
            >
              {dotted(dispositionLabel(each), each === disposition)}
            </Button>
          ))}
        </Row>
      </View>
      {!investigated && (
        <ThemedText variant="bodySmall">
          Confirming a policy violation needs the case to be under investigation first.
        </ThemedText>
      )}
      <ThemedText variant="bodySmall" tone="muted">
        A policy violation is proposed by one Risk worker and confirmed by a second. Your proposal
        alone does not confirm it.
      </ThemedText>
      <TextInput label="Operator note (required)" multiline {...resolution.field('note')} />
      <TextInput
        label="Evidence reviewed (required to confirm a violation)"
        multiline
        {...resolution.field('evidence')}
        error={disposition === VIOLATION ? tooShort(evidence, LEAST_TEXT) : undefined}
      />
      <Button
        disabled={busy || !ready}
        onPress={() =>
          disposition &&
          resolve.open({
            disposition,
            note: resolution.toSend('note'),
            evidenceReviewed: resolution.toSend('evidence'),
          })
        }
      >
        Resolve case
      </Button>
      {resolution.complete && !disposition && <Note>Choose a disposition above first.</Note>}
      <DecisionDialog
        of={resolve}
        words={resolutionWords}
        changed="This case changed. Cancel and look at it again before you decide."
      />
    </Stack>
  );
}

const resolutionWords = ({ disposition }: Resolution): DecisionWords =>
  disposition === VIOLATION
    ? {
        title: 'Propose a policy violation?',
        body: 'This only proposes the violation. The case stays under investigation until a different Risk worker confirms it. Nothing happens to the person either way.',
        confirmLabel: 'Send proposal',
      }
    : {
        title: 'Resolve this risk case?',
        body: `Disposition: ${dispositionLabel(disposition)}. This records a decision only - no restriction, refund or account change follows.`,
        confirmLabel: 'Resolve',
      };
