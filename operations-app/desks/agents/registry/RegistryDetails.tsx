import { Button, Card, ListGroup, ListRow, Row, Section, ThemedText } from '@vemora/ui';
import {
  type AgentAccount,
  type AgentKind,
  changeAgentAccount,
} from '../../../api/agents/agentAdmission';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useConfirmedWrite } from '../../../desk-kit/decide/useConfirmedWrite';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import { joined } from '../../../desk-kit/words';
import { agentKindLabel, agentLabel } from '../agentRules';
import { type OfferedChange, offeredChanges } from './accountChanges';

interface Props {
  kind: AgentKind;
  of: AgentAccount;
  /** The account stands at the service as it is shown. */
  settled: boolean;
  onChanged: () => void;
}

/** One Agent or Master Agent, with what can be changed of the access. */
export function RegistryDetails({ kind, of: account, settled, onChanged }: Props) {
  const { id, name, status, wards, business } = account;
  usePageTitle({ record: name });
  const change = useConfirmedWrite({
    send: ({ send }: OfferedChange) => changeAgentAccount(kind, id, send),
    done: (_, { done }) => done,
    refresh: ['agent-registry'],
    refreshAlways: true,
  });
  return (
    <Card>
      <Section title={name} description={joined(agentKindLabel(kind), agentLabel(status))}>
        <ListGroup title="Assigned wards">
          {wards.map((ward) => (
            <WardRow key={`${ward.name} ${ward.city?.name}`} of={ward} />
          ))}
        </ListGroup>
        {kind === 'COMMERCE' && (
          <ThemedText>{`Master Agent: ${business?.legal_name ?? 'Not assigned'}`}</ThemedText>
        )}
        <Row wrap gap={2}>
          {offeredChanges(account).map((offered) => (
            <Button
              key={offered.label}
              variant={offered.final ? 'danger' : 'secondary'}
              disabled={change.busy}
              onPress={() => change.open(offered)}
            >
              {offered.label}
            </Button>
          ))}
          <Outcome of={change} />
        </Row>
      </Section>
      <DecisionDialog
        of={change}
        words={({ label, grave, final }) => ({
          title: `${label}: ${name}?`,
          body: final
            ? 'This removes access permanently. It cannot be reinstated through this screen.'
            : 'This changes the selected account. The change will be recorded.',
          confirmLabel: 'Confirm',
          confirmVariant: grave ? 'danger' : 'primary',
        })}
        confirmDisabled={!settled}
        onDone={onChanged}
      />
    </Card>
  );
}

function WardRow({ of: ward }: { of: AgentAccount['wards'][number] }) {
  const { name, city, operationalPudoCount: points, activeAgentCount: agents } = ward;
  const counted = points !== undefined && points !== null;
  return (
    <ListRow
      title={city ? `${name}, ${city.name}` : name}
      subtitle={counted && `${points} collection points · ${agents ?? 0} active Agent memberships`}
      icon="location"
      iconTone={points === 0 || agents === 0 ? 'alert' : 'default'}
    />
  );
}
