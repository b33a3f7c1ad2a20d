import { Card, Grid, Select, Stack, TextInput, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { adCampaignOpsAction, reviewAdCampaign } from '../../../api/advertising/advertising';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { CAMPAIGN_STATES } from '../adVocabulary';
import { adCampaigns } from '../queries';
import { useRecordWrite } from '../useRecordWrite';
import { CampaignEntry } from './CampaignEntry';
import type { CampaignMove } from './campaignRules';

interface Sent {
  id: string;
  move: CampaignMove;
  note: string;
}

/** Decides on advertisers' campaigns and on their new content, and stops those that must not run. */
export function Campaigns() {
  const [state, setState] = useState('PENDING_REVIEW');
  const [note, setNote] = useState('');
  const [inspected, setInspected] = useState<string>();
  const campaigns = useRead(adCampaigns(state));
  const work = useRecordWrite({
    send: ({ id, move, note: reason }: Sent) =>
      'decide' in move
        ? reviewAdCampaign(id, { ...move.decide, note: reason })
        : adCampaignOpsAction(id, move.run, { reason }),
    refresh: ['ads-campaigns', 'ads-review-content'],
    // A refusal mostly means that the campaign has moved on.
    refreshAlways: true,
  });
  const send = async (id: string, move: CampaignMove) => {
    const done = await work.run({ id, move, note });
    if (done && 'decide' in move) setInspected(undefined);
  };
  return (
    <Stack>
      <Card padding="sm">
        <Stack gap={3}>
          <Grid minColumnWidth={280} maxColumns={2} style={styles.fields}>
            <Select label="Show" options={CAMPAIGN_STATES} value={state} onValueChange={setState} />
            <TextInput
              label="Your note or reason (required to reject, pause, resume or stop)"
              value={note}
              onChangeText={setNote}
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
                    hasNote={note.trim() !== ''}
                    busy={work.busy}
                    onMove={(move) => send(campaignId, move)}
                  />
                  <Outcome of={work.toldAt(campaign.campaignId)} />
                </ListEntry>
              );
            }}
          </RecordList>
        )}
      </DeskRead>
      <Outcome of={work.toldBelow(campaigns.data?.map(({ campaignId }) => campaignId))} />
    </Stack>
  );
}

const styles = StyleSheet.create({
  // Keeps the fields on one line where a label needs two.
  fields: { alignItems: 'flex-end' },
});
