import { Button, Card, Row, Section, Stack, TextInput, ThemedText } from '@vemora/ui';
import type { WholesaleCommission } from '../../../api/wholesale/wholesaleTerms';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { tooShort, zonedTime } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { CategoryChoice } from './CategoryChoice';
import { commissionRate, exampleWords, LEAST_REASON } from './commissionWords';
import type { CommissionWrites } from './useCommissionWrites';

export type ChosenCategory = WholesaleCommission['categories'][number];

const NEW_RATE: {
  rate: string;
  category?: ChosenCategory;
  /** Not at the moment of the confirmation. */
  startsOnDate: boolean;
  startsAt: string;
  reason: string;
} = { rate: '', startsOnDate: false, startsAt: '', reason: '' };

export const useRateForm = () =>
  useForm(NEW_RATE, { kinds: { rate: commissionRate, startsAt: zonedTime }, once: true });

interface Props {
  form: ReturnType<typeof useRateForm>;
  categories: readonly ChosenCategory[];
  propose: CommissionWrites['propose'];
  ready: boolean;
  onDone: () => void;
}

/** Proposes another rate, for all wholesale sales or for a category. */
export function ChangeCommission({ form, categories, propose, ready, onDone }: Props) {
  const { category, startsOnDate, reason } = form.values;
  const rate = form.read('rate');
  const offered = !category || categories.some(({ id }) => id === category.id);
  const scope = category?.label ?? 'All wholesale sales';
  const ask = () =>
    rate !== undefined &&
    propose.open({
      scope,
      proposal: {
        rate_percent: rate,
        category_id: category?.id ?? null,
        effective_from: form.toSend('startsAt', null),
        reason,
      },
    });
  return (
    <Card>
      <Section title="Change commission">
        <CategoryChoice
          chosen={category}
          categories={categories}
          onChoose={(chosen) => form.set({ category: chosen })}
        />
        {!offered && (
          <ThemedText variant="bodySmall" tone="alert">
            This category can no longer have a rate. Choose again.
          </ThemedText>
        )}
        <SendForm
          of={propose}
          label="Send for approval"
          ready={
            ready &&
            rate !== undefined &&
            reason.trim().length >= LEAST_REASON &&
            offered &&
            (!startsOnDate || form.has('startsAt'))
          }
          onSend={ask}
        >
          <TextInput label="New rate (%)" {...form.field('rate')} />
          {rate !== undefined && <ThemedText>{exampleWords(rate)}</ThemedText>}
          <Stack gap={2}>
            <Row>
              <Button
                variant="secondary"
                size="sm"
                onPress={() => form.set({ startsOnDate: !startsOnDate, startsAt: '' })}
              >
                {startsOnDate ? 'Start at confirmation' : 'Choose another effective date'}
              </Button>
            </Row>
            {startsOnDate ? (
              <TextInput
                label="Effective date (ISO 8601 with timezone)"
                autoCapitalize="characters"
                {...form.field('startsAt')}
              />
            ) : (
              <ThemedText variant="bodySmall" tone="muted">
                Starts when a second authorized worker confirms.
              </ThemedText>
            )}
          </Stack>
          <TextInput
            label="Reason for change"
            {...form.field('reason')}
            error={tooShort(reason, LEAST_REASON)}
          />
        </SendForm>
        <ThemedText variant="bodySmall" tone="muted">
          Accepted orders keep their locked rates.
        </ThemedText>
        <DecisionDialog
          of={propose}
          words={({ proposal }) => ({
            title: 'Propose commission?',
            body: `${scope}: ${proposal.rate_percent}%`,
            confirmLabel: 'Send for approval',
          })}
          confirmDisabled={!ready}
          onDone={onDone}
        />
      </Section>
    </Card>
  );
}
