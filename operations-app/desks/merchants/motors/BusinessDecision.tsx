import { Button, ChoiceButtons, Row, Stack, TextInput, ThemedText } from '@vemora/ui';
import type { AssetEntitlement } from '../../../api/merchants/merchantTools';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { PermissionHistory } from '../permissions/PermissionHistory';
import { motorRoleLabel, motorRoles } from '../shared/motors';
import { approvalStatus, DECISIONS, decisionLine, listingsLine } from './motorsWords';
import type { useBusinessDecision } from './useBusinessDecision';

interface Props {
  of: ReturnType<typeof useBusinessDecision>;
  entry: AssetEntitlement;
}

/** What the business may do now, and what the worker makes of it. */
export function BusinessDecision({ of: decision, entry }: Props) {
  const { form, roles, save, confirmed, ready } = decision;
  const { busy } = save;
  return (
    <Stack gap={3}>
      <ThemedText variant="subheading">
        {`Current status: ${approvalStatus(entry.status)}`}
      </ThemedText>
      <ThemedText variant="bodySmall">
        Choose what this business may do. Both are allowed.
      </ThemedText>
      <Row wrap gap={2}>
        {motorRoles.map((role) => {
          const chosen = roles.includes(role);
          return (
            <Button
              key={role}
              size="sm"
              chosen={chosen}
              disabled={busy}
              onPress={() => decision.toggleRole(role)}
            >
              {`${motorRoleLabel(role)}${chosen ? ' — selected' : ''}`}
            </Button>
          );
        })}
      </Row>
      <ThemedText variant="bodySmall" tone="muted">
        {listingsLine(entry)}
      </ThemedText>
      {!!entry.reason && (
        <ThemedText variant="bodySmall">{`Last decision: ${entry.reason}`}</ThemedText>
      )}
      <ThemedText variant="subheading">Choose your decision</ThemedText>
      <ChoiceButtons
        label="Decision"
        options={DECISIONS}
        value={form.values.decision || null}
        disabled={busy}
        onValueChange={decision.choose}
      />
      {form.values.decision !== '' && (
        <>
          <TextInput
            label="Reason (saved in the decision history)"
            multiline
            {...form.field('reason')}
            onChangeText={decision.explain}
          />
          <Row wrap gap={2}>
            <Button size="sm" chosen={confirmed} disabled={busy} onPress={decision.confirm}>
              {confirmed ? 'Checked — confirmed' : 'I checked this business and my decision'}
            </Button>
            <Button size="sm" disabled={!ready} onPress={decision.send}>
              Save decision
            </Button>
            <Outcome of={save} />
          </Row>
        </>
      )}
      <ThemedText variant="subheading">Recent decisions</ThemedText>
      <PermissionHistory of={entry.history} line={decisionLine} />
    </Stack>
  );
}
