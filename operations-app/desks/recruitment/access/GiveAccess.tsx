import { Button, Card, Row, Section, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import type {
  RecruitmentAccessList,
  RecruitmentPermission,
  RecruitmentWorkerMatches,
} from '../../../api/recruitment/recruitmentRecords';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { useReason } from '../../../desk-kit/decide/useReason';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { countOf } from '../../../desk-kit/words';
import type { Write } from '../../../desk-kit/write/useWrite';
import { WorkerPicker } from '../common/WorkerPicker';

export interface GrantRequest {
  operatorId: string;
  permissions: RecruitmentPermission[];
  reason: string;
}

interface Props {
  of: RecruitmentAccessList;
  grant: Write<RecruitmentAccessList, GrantRequest>;
}

/** A preset is of use only where all of its permissions can be given. */
const offeredPresets = ({ presets, permissions }: RecruitmentAccessList) =>
  presets.filter((preset) =>
    preset.permissions.every((code) =>
      permissions.some(({ permission, grantable }) => permission === code && grantable),
    ),
  );

export function GiveAccess({ of, grant }: Props) {
  const [worker, setWorker] = useState<RecruitmentWorkerMatches['workers'][number]>();
  const [chosen, setChosen] = useState<readonly RecruitmentPermission[]>([]);
  const reason = useReason(3);
  const give = grant.with({ form: reason });
  const leave = () => {
    setWorker(undefined);
    setChosen([]);
  };
  const send = async () => {
    const { operatorId } = worker ?? {};
    const request = operatorId && { operatorId, permissions: [...chosen], reason: reason.typed };
    if (!request || !(await give.run(request))) return;
    leave();
  };
  const presets = offeredPresets(of);
  return (
    <Card>
      <Section title="Give access">
        <ThemedText>{worker ? `Giving access to ${worker.name}` : 'Choose a worker.'}</ThemedText>
        <WorkerPicker label="Worker" onPick={setWorker} editable={!grant.busy} />
        {worker && (
          <SendForm
            of={give}
            label={`Give ${countOf(chosen.length, 'permission')}`}
            ready={chosen.length > 0 && reason.enough}
            onSend={send}
            beside={
              <Button variant="secondary" disabled={grant.busy} onPress={leave}>
                Cancel
              </Button>
            }
          >
            {presets.length > 0 && (
              <Stack gap={2}>
                <ThemedText variant="subheading">Start from a role</ThemedText>
                <Row wrap gap={2}>
                  {presets.map(({ key, label, permissions }) => (
                    <Button
                      key={key}
                      variant="secondary"
                      size="sm"
                      disabled={grant.busy}
                      onPress={() => setChosen(permissions)}
                    >
                      {label}
                    </Button>
                  ))}
                </Row>
              </Stack>
            )}
            <Permissions of={of} chosen={chosen} onChoose={setChosen} disabled={grant.busy} />
            <ReasonField of={reason} label="Why (kept in the history)" editable={!grant.busy} />
          </SendForm>
        )}
        <Outcome of={grant} tone="success" />
      </Section>
    </Card>
  );
}

interface PermissionsProps {
  of: RecruitmentAccessList;
  chosen: readonly RecruitmentPermission[];
  onChoose: (chosen: readonly RecruitmentPermission[]) => void;
  disabled: boolean;
}

const Permissions = ({ of, chosen, onChoose, disabled }: PermissionsProps) => (
  <Stack gap={1}>
    <ThemedText variant="subheading">Permissions</ThemedText>
    {of.permissions.map(({ permission, label, grantable }) => {
      const isChosen = chosen.includes(permission);
      return (
        <Row key={permission} gap={2}>
          <Button
            size="sm"
            variant={isChosen ? 'primary' : 'secondary'}
            icon={isChosen ? 'square-check' : 'square'}
            accessibilityLabel={`${label}: ${isChosen ? 'chosen' : 'not chosen'}`}
            disabled={!grantable || disabled}
            onPress={() =>
              onChoose(
                isChosen ? chosen.filter((one) => one !== permission) : [...chosen, permission],
              )
            }
          >
            {isChosen ? 'Chosen' : 'Choose'}
          </Button>
          <ThemedText style={{ flexShrink: 1, minWidth: 0 }}>
            {label}
            {!grantable && ' (cannot be given here)'}
          </ThemedText>
        </Row>
      );
    })}
  </Stack>
);
