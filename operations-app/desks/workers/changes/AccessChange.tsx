import { Button, Row, Section, ThemedText } from '@vemora/ui';
import type { OperationsModule } from '../../../api/vocabulary';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { ModuleChips } from '../fields/ModuleChips';
import { grantableModules, moduleLabels } from '../placement';
import type { ChangeProps } from './changeForm';

const orNone = (modules: readonly OperationsModule[]): string => moduleLabels(modules) || 'None';

/** Which parts of the console the worker can open. */
export function AccessChange({ record, me, form, ready, stamp, writes: { access } }: ChangeProps) {
  const options = grantableModules(me, record.scopeLevel, record.title);
  const chosen = form.values.modules;
  const others = record.modules.filter((module) => !options.includes(module));
  // Only what is offered here changes, also when the offer has shrunk since something was pressed.
  const grant = options.filter(
    (module) => chosen.includes(module) && !record.modules.includes(module),
  );
  const revoke = record.modules.filter(
    (module) => options.includes(module) && !chosen.includes(module),
  );
  const isOld = access.opened && access.opened.choice.expectedVersion !== record.version;
  const mayChange = ready && grant.length + revoke.length > 0;
  return (
    <Section
      title="Work access"
      description="Choose the areas this worker can open. Their job title alone does not give access."
    >
      <ModuleChips options={options} {...form.choice('modules')} />
      {others.length > 0 && (
        <ThemedText tone="muted">
          {`Other access (you cannot change): ${moduleLabels(others)}`}
        </ThemedText>
      )}
      <Row wrap gap={2}>
        <Button disabled={!mayChange} onPress={() => access.open({ grant, revoke, ...stamp })}>
          Review access changes
        </Button>
        <Outcome of={access} untilTyped />
      </Row>
      {/* With another version the form around it begins afresh. */}
      {!isOld && (
        <DecisionDialog
          of={access}
          words={(change) => ({
            title: `Change access for ${record.name}?`,
            body: `Give: ${orNone(change.grant)}. Remove: ${orNone(change.revoke)}.`,
            confirmLabel: 'Save access',
          })}
          confirmDisabled={!mayChange}
        />
      )}
    </Section>
  );
}
