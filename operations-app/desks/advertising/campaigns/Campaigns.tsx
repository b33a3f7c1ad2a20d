import { Card, Grid, Select, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import {
  type AdCampaign,
  adCampaignOpsAction,
  reviewAdCampaign,
} from '../../../api/advertising/advertising';
import type { StillSo } from '../../../api/request';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { useReason } from '../../../desk-kit/decide/useReason';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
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

const recordOf = ({ campaign }: Sent) => ({ id: campaign.campaignId, name: campaign.name });

const seenIn = (listed: readonly AdCampaign[], { campaign }: Sent) => {
  const now = listed.find(({ campaignId }) => campaignId === campaign.campaignId);
  return now && reviewedCampaign(now);
};

/** Decides on advertisers' campaigns and on their new content, and stops those that must not run. */
export function Campaigns() {
  const shown = useShown(CAMPAIGN_STATES, 'PENDING_REVIEW');
  const [inspected, setInspected] = useState<string>();
  const read = adCampaigns(shown.value);
  const campaigns = useRead(read);
  // The advertiser gets it: it doesn't go out with the next one's decision.
  const note = useReason(1);
  const send = ({ campaign: { campaignId }, move }: Sent, still: StillSo) =>
    'decide' in move
      ? reviewAdCampaign(campaignId, { ...move.decide, note: note.typed }, still)
      : adCampaignOpsAction(campaignId, move.run, { reason: note.typed }, still);
  const work = useWrite({
    form: note,
    of: recordOf,
    restsOn: asSeen(read, seenIn),
    send: (sent: Sent, { still }: Sending<StillSo>) => send(sent, still),
    done: (_, { move }) => move.done,
    refresh: ['ads-campaigns', 'ads-review-content'],
    refreshAlways: true,
  });
  // What commits money is asked for first, and so is a note that may be meant for another campaign.
  const approve = useDecision({
    form: note,
    of: ({ choice }) => recordOf(choice),
    read,
    see: seenIn,
    send: ({ choice }, { still }) => send(choice, still),
    done: (_, { choice }) => choice.move.done,
    refresh: ['ads-campaigns', 'ads-review-content'],
  });
  const start = async (sent: Sent) => {
    if (!sent.move.needsNote) approve.open(sent);
    else if ((await work.run(sent)) && 'decide' in sent.move)
      setInspected((now) => (now === sent.campaign.campaignId ? undefined : now));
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
                    busy={work.busy || approve.busy}
                    onMove={(move) => start({ campaign, move })}
                  />
                  <Outcome of={[work, approve]} about={campaignId} />
                </ListEntry>
              );
            }}
          </RecordList>
        )}
      </DeskRead>
      <DecisionDialog
        of={approve}
        words={({ campaign, move }) => ({
          title: `${move.label}?`,
          about: campaign.name,
          body: [campaign.whatYouPay, note.trimmed && `Your note: ${note.trimmed}`]
            .filter(Boolean)
            .join('\n'),
          confirmLabel: move.label,
        })}
        onDone={() => setInspected(undefined)}
      />
    </Stack>
  );
}

const styles = StyleSheet.create({
  // Keeps the fields on one line where a label needs two.
  fields: { alignItems: 'flex-end' },
});
