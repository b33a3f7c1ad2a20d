/*
 * Brings together what a customer or seller sees of a listing: photos with a campaign, choices,
 * facts, trade units, instalments, places and a video. Listings holds the state of the simple
 * pickers, while Meal and Video keep their own, so a change in one of these two doesn't render the
 * whole grid again. Sample data stands in for a service, but the video is a real file chosen by
 * the user.
 */
import { useState } from 'react';
import { AssistedInstalments } from '../../src/checkout/AssistedInstalments';
import { NamedAreaPicker } from '../../src/checkout/NamedAreaPicker';
import { Button } from '../../src/components/Button';
import { Card } from '../../src/components/Card';
import { ThemedText } from '../../src/components/Text';
import { formatNumber, formatUgx } from '../../src/format/format';
import { Stack } from '../../src/layout/Arrange';
import { Grid } from '../../src/layout/Grid';
import { CampaignBadge, CampaignSavings } from '../../src/listing/Campaign';
import { CustomizationPicker } from '../../src/listing/CustomizationPicker';
import {
  type CustomizationValue,
  customizationExtra,
  customizationProblem,
} from '../../src/listing/customization';
import { ListingFactsPresentation } from '../../src/listing/ListingFactsPresentation';
import { ListingGalleryPresentation } from '../../src/listing/ListingGalleryPresentation';
import { pickVideo } from '../../src/media/pickVideo';
import { errorMessage } from '../../src/states/errorMessage';
import { TradeUnitPicker } from '../../src/store/TradeUnitPicker';
import { MEAL_OPTIONS, PHONE_FACTS, purchasePages } from '../../src/testing/listingSamples';
import { Example } from '../Example';

/**
 * Builds a picture as a data address, so it needs no request. The colour is put in as it is: use a
 * name such as teal, because the # of a hex colour would begin the fragment of the address and cut
 * the picture off.
 */
const photo = (color: string) => ({
  url: `data:image/svg+xml;utf8,<svg xmlns="http://www.w3.org/2000/svg" width="300" height="200"><circle cx="150" cy="100" r="90" fill="${color}"/></svg>`,
});
/**
 * Three drawn pictures and one that has to be fetched by its path, which lets the gallery be seen
 * with both kinds.
 */
const PHOTOS = [photo('teal'), photo('coral'), photo('navy'), { url: '/gone.jpg' }];
/**
 * The figures are written out and not worked out from each other, so keep them in step: 5000 of
 * 20000 is 25 percent, which leaves a price of 15000.
 */
const CAMPAIGN = {
  name: 'Market week',
  reference_price: 20000,
  savings: 5000,
  discount_percent: 25,
};
const DISTRICTS = ['Mbarara', 'Gulu', 'Kampala', 'Jinja'].map((name) => ({ name }));

/** What customers and sellers see of a listing, and who assists them. */
export function Listings() {
  const [unit, setUnit] = useState('BALE');
  // Shared by both place pickers, so a choice in the first also reaches the second, which has no
  // units but a retry handler. Ntinda is none of the DISTRICTS, so the first picker begins with a
  // value outside its list.
  const [place, setPlace] = useState('Ntinda');
  return (
    <Grid minColumnWidth={340} maxColumns={3}>
      <Example title="Photos">
        <Card>
          <Stack gap={2}>
            <ListingGalleryPresentation gallery={PHOTOS} name="Lamp" />
            <CampaignBadge label={CAMPAIGN} />
            <CampaignSavings label={CAMPAIGN} />
          </Stack>
        </Card>
      </Example>
      <Example title="Choices">
        <Meal />
      </Example>
      <Example title="Facts">
        <ListingFactsPresentation facts={PHONE_FACTS} />
      </Example>
      <Example title="How it is sold">
        <TradeUnitPicker value={unit} onChange={setUnit} />
      </Example>
      <Example title="A customer's instalments">
        <AssistedInstalments readPage={purchasePages} />
      </Example>
      <Example title="A place by its name">
        <Stack>
          <NamedAreaPicker units={DISTRICTS} value={place} onChange={setPlace} />
          <NamedAreaPicker units={[]} value={place} onChange={setPlace} onRetry={() => {}} />
        </Stack>
      </Example>
      <Example title="A video">
        <Video />
      </Example>
    </Grid>
  );
}

/**
 * Keeps the chosen options and works out the extra price and the problem from them on each render.
 * Neither is stored, so they can't fall out of step with the choice.
 */
function Meal() {
  const [value, setValue] = useState<CustomizationValue>({});
  return (
    <Card>
      <Stack gap={3}>
        <CustomizationPicker
          options={MEAL_OPTIONS}
          value={value}
          onChange={setValue}
          largeChoices
        />
        <ThemedText>{`Extra: ${formatUgx(customizationExtra(MEAL_OPTIONS, value))}`}</ThemedText>
        <ThemedText tone="muted">{customizationProblem(MEAL_OPTIONS, value)}</ThemedText>
      </Stack>
    </Card>
  );
}

/**
 * Lets the user choose a video and shows one sentence about how it went, whether it was read,
 * cancelled or failed.
 */
function Video() {
  const [outcome, setOutcome] = useState('');
  // Turns the first two outcomes into text: no video means the choice was cancelled, otherwise the
  // sentence gives name, size and beginning. A failure in choosing or reading rejects and is left
  // to the caller.
  const pick = async () => {
    const video = await pickVideo();
    if (!video) return 'Cancelled.';
    // Reads only a short piece from the start, enough to show that the file can be read without
    // loading it whole.
    const start = await video.readChunk(0, 12);
    return `${video.fileName}, ${formatNumber(video.size)} bytes, begins with ${start}`;
  };
  // On a press the catch comes before the then, so the message of a failure becomes the outcome
  // and is shown like any other. The other way round it would be dropped.
  return (
    <Stack gap={2}>
      <Button
        onPress={() =>
          pick()
            .catch((failure) => errorMessage(failure))
            .then(setOutcome)
        }
      >
        Choose a video
      </Button>
      <ThemedText>{outcome}</ThemedText>
    </Stack>
  );
}
