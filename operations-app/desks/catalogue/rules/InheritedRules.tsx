import { Button, ChoiceButtons, Stack, ThemedText } from '@vemora/ui';
import { Fragment } from 'react';
import type { ListingRuleChange, ListingRules } from '../../../api/catalogue/catalogueRules';
import { ActionsBeside } from '../../../desk-kit/layout/ActionsBeside';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { orDash } from '../../../desk-kit/words';
import type { Write } from '../../../desk-kit/write/useWrite';
import { FOLLOWING_RULES, SWITCHED_RULES } from './ruleWords';

interface Props {
  of: ListingRules;
  write: Pick<Write<unknown, ListingRuleChange>, 'run' | 'busy' | 'outcome'>;
}

const ANSWERS = [
  { value: 'yes', label: 'Yes', own: true },
  { value: 'no', label: 'No', own: false },
  { value: 'parent', label: 'Follow parent', own: null },
] as const;

const FOLLOW_PARENT = { value: '', label: 'Follow parent' };

/** The rules that a category has from its parent unless it sets its own. */
export function InheritedRules({ of: { own, effective, handling_classes }, write }: Props) {
  const itemClass = effective.handling_class;
  return (
    <Stack gap={2}>
      {FOLLOWING_RULES.map(({ label, field, own: ownOf, holds }) => {
        const { value, from } = holds(effective);
        const chosen = ANSWERS.find((answer) => answer.own === (ownOf(own) ?? null));
        const source = from ? `, from ${from}` : '';
        return (
          <Fragment key={field}>
            <ActionsBeside
              actions={
                <ChoiceButtons
                  label={label}
                  options={ANSWERS}
                  value={chosen?.value}
                  disabled={write.busy}
                  onValueChange={(next) =>
                    write.run({ [field]: ANSWERS.find((answer) => answer.value === next)?.own })
                  }
                />
              }
            >
              <ThemedText variant="bodySmall">
                {`${label}: ${orDash(chosen?.label)} (in effect: ${value ? 'yes' : 'no'}${source})`}
              </ThemedText>
            </ActionsBeside>
            <Outcome of={write} about={field} />
          </Fragment>
        );
      })}
      {SWITCHED_RULES.map(({ label, field, key }) => (
        <Fragment key={field}>
          <ActionsBeside
            actions={
              <Button
                size="sm"
                variant="secondary"
                disabled={write.busy}
                accessibilityLabel={`${own[key] ? 'Turn off' : 'Turn on'}: ${label}`}
                onPress={() => write.run({ [field]: !own[key] })}
              >
                {own[key] ? 'Turn off' : 'Turn on'}
              </Button>
            }
          >
            <ThemedText variant="bodySmall">
              {`${label}: ${own[key] ? 'Yes' : 'No'} (in effect: ${effective[key] ? 'yes' : 'no'})`}
            </ThemedText>
          </ActionsBeside>
          <Outcome of={write} about={field} />
        </Fragment>
      ))}
      <ThemedText variant="bodySmall">
        {`Item class: ${itemClass ? `${itemClass.name} (from ${itemClass.from})` : 'none'}`}
      </ThemedText>
      <ChoiceButtons
        label="Item class"
        options={[
          FOLLOW_PARENT,
          ...handling_classes.map(({ class_id, name }) => ({ value: class_id, label: name })),
        ]}
        value={own.handling_class_id ?? ''}
        disabled={write.busy}
        onValueChange={(classId) => write.run({ handlingClassId: classId || null })}
      />
      <Outcome of={write} about="handlingClassId" />
    </Stack>
  );
}
