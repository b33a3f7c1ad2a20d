import { ChoiceButtons, Section, Stack, TextInput, ThemedText } from '@vemora/ui';
import { changeListingRule, type ListingRuleChange } from '../../../api/catalogue/catalogueRules';
import { useForm } from '../../../desk-kit/form/useForm';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { listingRules, TREE_READS } from '../queries';
import { CodesForm } from './CodesForm';
import { InheritedRules } from './InheritedRules';
import { ProductReturns } from './ProductReturns';
import { chargeLines, NODE_RETURN_CLASSES } from './ruleWords';

interface Props {
  nodeId: string;
  /** As the tree last gave it. */
  version: number;
}

/** What a category sets for the listings in it, beside what holds there and where that comes from. */
export function NodePolicies({ nodeId, version }: Props) {
  const rules = useRead(listingRules(nodeId));
  const form = useForm({ reason: '' }, { of: nodeId, once: true });
  const write = useWrite({
    form,
    // Each rule tells how its change ended.
    of: (change) => Object.keys(change)[0],
    // The tree may know a later version than the rules that show.
    restsOn: asSeen(listingRules(nodeId), ({ own }) => own),
    send: (change: ListingRuleChange) =>
      changeListingRule(nodeId, change, { version, reason: form.values.reason }),
    done: 'The listing rule is saved.',
    refresh: TREE_READS,
    refreshAlways: true,
  });
  return (
    <DeskRead of={rules} compact skeleton={<Stack />} errorTitle="Couldn't load the listing rules">
      {(answer) => (
        <Section
          title={`Listing rules for ${answer.path.join(' › ')}`}
          description="Children follow these unless they set their own. Every change is versioned and kept in the history."
        >
          <TextInput label="Reason (kept in the history)" {...form.field('reason')} />
          <Stack gap={1}>
            <ThemedText variant="label">Return classification</ThemedText>
            <ChoiceButtons
              label="Return classification"
              options={NODE_RETURN_CLASSES}
              value={answer.own.return_classification ?? ''}
              disabled={write.busy}
              onValueChange={(chosen) => write.run({ returnClassification: chosen || null })}
            />
            <Outcome of={write} about="returnClassification" />
          </Stack>
          <ProductReturns reason={form} write={write} />
          <InheritedRules of={answer} write={write} />
          <CodesForm nodeId={nodeId} of={answer} reason={form} write={write} />
          <Stack gap={1}>
            <ThemedText variant="subheading">
              Commission, tax and personal-sale rules that apply here
            </ThemedText>
            <ThemedText variant="caption" tone="muted">
              {answer.commission.rule}
            </ThemedText>
            {chargeLines(answer).map((line) => (
              <ThemedText key={line} variant="bodySmall">
                {line}
              </ThemedText>
            ))}
          </Stack>
        </Section>
      )}
    </DeskRead>
  );
}
