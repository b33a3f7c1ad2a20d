import { Badge, Button, InlineAlert } from '@vemora/ui';
import { useRef } from 'react';
import type { TextInput } from 'react-native';
import type {
  C2cHandlingFeeRule,
  C2cHandlingFees,
} from '../../../api/personalSales/personalSalesSetup';
import { path } from '../../../api/request';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { SendButton } from '../work/SendButton';
import { useSalesWork } from '../work/salesWork';
import { EditRule } from './EditRule';
import { HandlingEvents } from './HandlingEvents';
import { ruleIn } from './ruleIn';
import { ruleLine } from './ruleLine';
import type { RuleForm } from './useRuleForm';

const EXPLANATION =
  'The C2C PUDO handling fee is UGX 0 until a rule is created AND switched on. It is separate from the platform fee, delivery and the returned-sale fee. Positive fees are assessed only; collection from a payer is not implemented.';

interface Props {
  of?: C2cHandlingFees;
  rule: RuleForm;
}

/** What PUDOs earn by handling the parcels of personal sales. */
export function HandlingFees({ of: fees, rule }: Props) {
  const firstField = useRef<TextInput>(null);
  const { clear } = useSalesWork().write;
  if (!fees) return null;
  return (
    <>
      <InlineAlert tone="info">{EXPLANATION}</InlineAlert>
      <RecordList
        of={fees.rules}
        rowKey="rule_id"
        empty="No rules: every handling event is recorded at UGX 0."
      >
        {(one) => (
          <Rule
            of={one}
            onEdit={() => {
              clear();
              rule.edit(one);
              // The form stands below all rules.
              firstField.current?.focus();
            }}
          />
        )}
      </RecordList>
      <EditRule of={rule} eventKinds={fees.event_kinds} firstField={firstField} />
      <HandlingEvents />
    </>
  );
}

interface RuleProps {
  of: C2cHandlingFeeRule;
  onEdit: () => void;
}

function Rule({ of: rule, onEdit }: RuleProps) {
  const { reason, write } = useSalesWork();
  const { rule_id: id, enabled } = rule;
  return (
    <ListEntry>
      <RecordLine
        title={ruleLine(rule)}
        mark={<Badge tone={enabled ? 'success' : 'neutral'}>{enabled ? 'On' : 'Off'}</Badge>}
        actions={
          <>
            <SendButton
              request={() => ({
                path: path`/operations/c2c/handling-fees/${id}/enabled`,
                body: { enabled: !enabled, reason },
                done: enabled ? 'Rule switched off.' : 'Rule switched on.',
                restsOn: ruleIn(id),
                of: { id, name: ruleLine(rule) },
              })}
            >
              {enabled ? 'Switch off' : 'Switch on (reason for a fee above 0)'}
            </SendButton>
            <Button variant="secondary" size="sm" onPress={onEdit}>
              Edit
            </Button>
          </>
        }
      />
      <Outcome of={write} about={id} tone="success" />
    </ListEntry>
  );
}
