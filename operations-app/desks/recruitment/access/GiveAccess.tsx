import { Button, Card, Row, Section, Stack, TextInput, ThemedText } from '@vemora/ui';
import type {
  RecruitmentAccessList,
  RecruitmentPermission,
  RecruitmentWorkerMatches,
} from '../../../api/recruitment/recruitmentRecords';
import { atLeast } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { countOf } from '../../../desk-kit/words';
import { WorkerPicker } from '../common/WorkerPicker';
import type { AccessWrites } from './useAccessWrites';

const NOBODY = {
  worker: undefined as RecruitmentWorkerMatches['workers'][number] | undefined,
  permissions: [] as readonly RecruitmentPermission[],
  reason: '',
};

/** A preset is of use only where all of its permissions can be given. */
const offeredPresets = ({ presets, permissions }: RecruitmentAccessList) =>
  presets.filter((preset) =>
    preset.permissions.every((code) =>
      permissions.some(({ permission, grantable }) => permission === code && grantable),
    ),
  );

interface Props {
  of: RecruitmentAccessList;
  writes: AccessWrites;
}

export function GiveAccess({ of, writes: { give, remove, clear } }: Props) {
  const form = useForm(NOBODY, { kinds: { reason: atLeast(3) }, once: true });
  const { worker, permissions, reason } = form.values;
  const { run } = give.with({
    form,
    of: worker && { id: worker.operatorId, name: worker.name },
  });
  const presets = offeredPresets(of);
  return (
    <Card>
      <Section title="Give access">
        <ThemedText>{worker ? `Giving access to ${worker.name}` : 'Choose a worker.'}</ThemedText>
        <WorkerPicker
          label="Worker"
          onPick={(picked) => {
            clear();
            form.set({ worker: picked });
          }}
          editable={!give.busy}
        />
        {worker && (
          <SendForm
            // Its line outlives it.
            of={{ busy: give.busy }}
            form={form}
            label={`Give ${countOf(permissions.length, 'permission')}`}
            ready={permissions.length > 0}
            spins
            onSend={() =>
              run({ operatorId: worker.operatorId, permissions: [...permissions], reason })
            }
            beside={
              <Button
                variant="secondary"
                disabled={give.busy}
                onPress={() => form.set({ worker: undefined, permissions: [] })}
              >
                Cancel
              </Button>
            }
          >
            {presets.length > 0 && (
              <Stack gap={2}>
                <ThemedText variant="subheading">Start from a role</ThemedText>
                <Row wrap gap={2}>
                  {presets.map((preset) => (
                    <Button
                      key={preset.key}
                      variant="secondary"
                      size="sm"
                      disabled={give.busy}
                      onPress={() => form.set({ permissions: preset.permissions })}
                    >
                      {preset.label}
                    </Button>
                  ))}
                </Row>
              </Stack>
            )}
            <Permissions of={of} {...form.choice('permissions')} />
            <TextInput label="Why (kept in the history)" {...form.field('reason')} />
          </SendForm>
        )}
        <Outcome of={[give, remove]} tone="success" />
      </Section>
    </Card>
  );
}

interface PermissionsProps {
  of: RecruitmentAccessList;
  value: readonly RecruitmentPermission[];
  onValueChange: (chosen: readonly RecruitmentPermission[]) => void;
  disabled?: boolean;
}

const Permissions = ({ of, value: chosen, onValueChange, disabled }: PermissionsProps) => (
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
              onValueChange(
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
