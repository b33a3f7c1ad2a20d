import { Card, Grid, Select, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import {
  type AdCampaign,
  adCampaignOpsAction,
  reviewAdCampaign,
} from '../../../api/advertising/advertising';
import type { StillSo } from '../../../api/request';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { useReason } from '../../../desk-kit/decide/useReason';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { type Sending, useWrite } from '../../../desk-kit/write/useWrite';
import { useShown } from '../../policy/shared/useShown';
import { CAMPAIGN_STATES } from '../adVocabulary';
import { adCampaigns } from '../queries';
import { CampaignEntry } from './CampaignEntry';
import { type CampaignMove, reviewedCampaign } from './campaignRules';

interface Sent {
  campaign: AdCampaign;
  move: CampaignMove;
}

/** Decides on advertisers' campaigns and on their new content, and stops those that must not run. */
export function Campaigns() {
  const shown = useShown(CAMPAIGN_STATES, 'PENDING_REVIEW');
  const state = shown.value;
  // A note is about one campaign: it must not go out with the next one's decision.
  const note = useReason(1);
  const [inspected, setInspected] = useState<string>();
  const campaigns = useRead(adCampaigns(state));
  const work = useWrite({
    form: note,
    of: ({ campaign }: Sent) => ({ id: campaign.campaignId, name: campaign.name }),
    send: ({ campaign: { campaignId }, move }: Sent, { still }: Sending<StillSo>) =>
      'decide' in move
        ? reviewAdCampaign(campaignId, { ...move.decide, note: note.typed }, still)
        : adCampaignOpsAction(campaignId, move.run, { reason: note.typed }, still),
    restsOn: asSeen(adCampaigns(state), (listed, { campaign }: Sent) => {
      const now = listed.find(({ campaignId }) => campaignId === campaign.campaignId);
      return now && reviewedCampaign(now);
    }),
    done: (_, { move }) => move.done,
    refresh: ['ads-campaigns', 'ads-review-content'],
    // A refusal mostly means that the campaign has moved on.
    refreshAlways: true,
  });
  const send = async (sent: Sent) => {
    const done = await work.run(sent, note.trimmed);
    if (done && 'decide' in sent.move) setInspected(undefined);
  };
  return (
    <Stack>
      <Card padding="sm">
        <Stack gap={3}>
          <Grid minColumnWidth={280} maxColumns={2} style={styles.fields}>
            <Select label="Show" options={CAMPAIGN_STATES} {...shown} />
            <ReasonField
              of={note}
              label="Your note or reason (required to reject, pause, resume or stop)"
            />
          </Grid>
          <ThemedText variant="bodySmall" tone="muted">
            Approving a campaign is what commits the advertiser's money: a fixed-price boost is paid
            in full and every other kind holds its budget. Rejecting charges nothing.
          </ThemedText>
        </Stack>
      </Card>
      <DeskRead of={campaigns} compact errorTitle="Could not load the campaigns.">
        {(listed) => (
          <RecordList
            of={listed}
            rowKey="campaignId"
            told={work}
            empty={{ title: 'No campaigns in this state.' }}
          >
            {(campaign) => {
              const { campaignId } = campaign;
              const isInspected = campaignId === inspected;
              return (
                <ListEntry>
                  <CampaignEntry
                    of={campaign}
                    inspected={isInspected}
                    onInspect={() => setInspected(isInspected ? undefined : campaignId)}
                    hasNote={note.enough}
                    busy={work.busy}
                    onMove={(move) => send({ campaign, move })}
                  />
                </ListEntry>
              );
            }}
          </RecordList>
        )}
      </DeskRead>
    </Stack>
  );
}

const styles = StyleSheet.create({
  // Keeps the fields on one line where a label needs two.
  fields: { alignItems: 'flex-end' },
});
