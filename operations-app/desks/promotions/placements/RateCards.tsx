import { useQuery } from '@tanstack/react-query';
import { Button, Card, Grid, Section, Select, TextInput } from '@vemora/ui';
import {
  closePlacementRateCard,
  type PlacementPricing,
  type PlacementRateCard,
  type PlacementSurface,
  setPlacementRateCard,
} from '../../../api/promotions/paidPlacements';
import type { StillSo } from '../../../api/request';
import { amountText, needed, whole } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { sentTogether } from '../../../desk-kit/form/sentTogether';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { latest } from '../../../desk-kit/outcome/outcome';
import { allCities } from '../../../desk-kit/read/areas';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { useRead } from '../../../desk-kit/read/useRead';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { placementRateCards } from '../queries';
import { cardWords } from './placementWords';

const ABOUT =
  'No card = not on sale there. A city card overrides the all-cities card. Max boost is the most places a sponsored result can move up among results the customer already sees. Merchants see and accept these terms before buying; a new card applies to new purchases only.';

const SURFACES = [
  { value: 'CATALOGUE', label: 'Catalogue and category results' },
  { value: 'ASSISTANT', label: 'Assistant suggestions' },
] as const;
const PRICINGS = [
  { value: 'FIXED_DAILY', label: 'Fixed price per day' },
  { value: 'PER_CLICK', label: 'Per click, up to a budget' },
] as const;

const FIRST_PLACE = { surface: 'CATALOGUE' as PlacementSurface, city: '' };
const NEW_CARD = {
  pricing: 'FIXED_DAILY' as PlacementPricing,
  rate: '',
  boost: '2',
  perList: '2',
  minBudget: '',
};
const KINDS = { rate: needed(amountText), boost: whole, perList: whole, minBudget: amountText };

/** A card begins as the one that is in force there, but for its rate: a price per day must not become one per click. */
const storedOf = (card: PlacementRateCard) => ({
  pricing: card.pricing_model,
  boost: String(card.max_boost_positions ?? NEW_CARD.boost),
  perList: String(card.max_sponsored_per_result ?? NEW_CARD.perList),
  minBudget: card.min_budget ?? '',
});

/** The terms under which placements are sold. */
export function RateCards() {
  const cards = useRead(placementRateCards);
  const cities = useQuery(allCities);
  const place = useForm(FIRST_PLACE, { once: true });
  const { surface } = place.values;
  /** Cards have only their city's name, and one for all cities has that of none. */
  const cityOf = ({ city_name }: PlacementRateCard) =>
    cities.data?.find(({ name }) => name === city_name)?.city_id;
  const cardFor = (city?: string) =>
    cards.data?.find((card) => card.surface === surface && cityOf(card) === city);
  const inForce = cardFor(place.read('city')) ?? cardFor();
  const form = useForm(
    { ...NEW_CARD, ...(inForce && storedOf(inForce)) },
    { kinds: KINDS, once: true },
  );
  const { pricing } = form.values;
  const perClick = pricing === 'PER_CLICK';
  const budget = perClick ? (['minBudget'] as const) : [];
  const save = useWrite({
    form: {
      ...sentTogether(form, place),
      // A least budget that doesn't show holds nothing up.
      complete: form.has('rate') && form.canRead('boost', 'perList', ...budget),
    },
    // Those that the new one may replace.
    restsOn: asSeen(placementRateCards, (listed) =>
      listed.filter((card) => card.surface === surface),
    ),
    send: (_, { still }) =>
      setPlacementRateCard(
        {
          surface,
          cityId: place.toSend('city', null),
          pricingModel: pricing,
          rate: form.toSend('rate'),
          maxBoostPositions: form.toSend('boost', 0),
          maxSponsoredPerResult: form.toSend('perList', 0),
          minBudget: perClick ? form.toSend('minBudget', null) : null,
        },
        still,
      ),
    done: 'The rate card is saved.',
    refresh: ['placement-rate-cards'],
  });
  const stop = useWrite<unknown, PlacementRateCard, StillSo>({
    of: (card) => ({ id: card.rate_card_id, name: cardWords(card) }),
    restsOn: asSeen(placementRateCards, (listed, { rate_card_id: id }) =>
      listed.find((card) => card.rate_card_id === id),
    ),
    send: ({ rate_card_id }, { still }) => closePlacementRateCard(rate_card_id, still),
    // The card leaves the list.
    done: null,
    refresh: ['placement-rate-cards'],
    refreshAlways: true,
  });
  return (
    <Card>
      <Section title="Rate cards" description={ABOUT}>
        <DeskRead of={cards} compact errorTitle="Could not load the rate cards.">
          {(list) => (
            <RecordList of={list} rowKey="rate_card_id" empty={{ title: 'No rate cards.' }}>
              {(card) => (
                <ListEntry>
                  <RecordLine
                    title={cardWords(card)}
                    actions={
                      <Button
                        size="sm"
                        variant="secondary"
                        disabled={stop.busy}
                        onPress={() => stop.run(card)}
                      >
                        Stop selling
                      </Button>
                    }
                  />
                </ListEntry>
              )}
            </RecordList>
          )}
        </DeskRead>
        <FailedReadNotice of={cities} compact title="Couldn't load the cities" />
        <SendForm
          of={{ ...save, outcome: latest(save.outcome, stop.outcome) }}
          label="Save rate card"
          ready={cards.data !== undefined && cities.data !== undefined}
        >
          <Grid minColumnWidth={270} maxColumns={3} gap={2} style={{ alignItems: 'flex-end' }}>
            <Select label="Surface" options={SURFACES} {...place.choice('surface')} />
            <TextInput
              label="City id (empty = all cities)"
              autoCapitalize="none"
              {...place.field('city')}
            />
            <Select label="Charging model" options={PRICINGS} {...form.choice('pricing')} />
            <TextInput label="Rate (UGX)" {...form.field('rate')} />
            <TextInput label="Max boost (places)" {...form.field('boost')} />
            <TextInput label="Max sponsored per list" {...form.field('perList')} />
            {perClick && (
              <TextInput label="Minimum budget (optional)" {...form.field('minBudget')} />
            )}
          </Grid>
        </SendForm>
      </Section>
    </Card>
  );
}
