import { useQueryClient } from '@tanstack/react-query';
import { Button, Card, Row, Section, Stack, TextInput, ThemedText } from '@vemora/ui';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type {
  RecruitmentAccessList,
  RecruitmentPermission,
  RecruitmentWorkerMatches,
} from '../../../api/recruitment/recruitmentRecords';
import { atLeast } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { countOf } from '../../../desk-kit/words';
import { answeredRecord } from '../../../desk-kit/write/replaceAnswer';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { errText } from '../common/recruitmentWords';
import { WorkerPicker } from '../common/WorkerPicker';
import { recruitmentAccess } from '../queries';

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

export function GiveAccess({ of }: { of: RecruitmentAccessList }) {
  const queries = useQueryClient();
  const form = useForm(NOBODY, { kinds: { reason: atLeast(3) }, once: true });
  const { worker, permissions, reason } = form.values;
  const give = useWrite({
    form,
    of: worker && { id: worker.operatorId, name: worker.name },
    send: () =>
      answeredRecord(queries, recruitmentAccess(), () =>
        recruitmentApi.grant({
          operatorId: worker?.operatorId,
          permissions: [...permissions],
          reason,
        }),
      ),
    done: 'Saved.',
    failed: errText,
    refresh: ['workforce-me'],
  });
  const presets = offeredPresets(of);
  return (
    <Card>
      <Section title="Give access">
        <ThemedText>{worker ? `Giving access to ${worker.name}` : 'Choose a worker.'}</ThemedText>
        <WorkerPicker
          label="Worker"
          onPick={(picked) => form.set({ worker: picked })}
          editable={!give.busy}
        />
        {worker && (
          <SendForm
            of={give}
            label={`Give ${countOf(permissions.length, 'permission')}`}
            ready={permissions.length > 0}
            beside={
              <Button variant="secondary" disabled={give.busy} onPress={form.reset}>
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
