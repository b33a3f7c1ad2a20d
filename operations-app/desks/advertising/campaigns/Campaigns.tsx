import { Card, Select, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import {
  type AdCampaign,
  adCampaignOpsAction,
  reviewAdCampaign,
} from '../../../api/advertising/advertising';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { useReason } from '../../../desk-kit/decide/useReason';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { useShown } from '../../policy/shared/useShown';
import { CAMPAIGN_STATES } from '../adVocabulary';
import { adCampaigns } from '../queries';
import { CampaignEntry } from './CampaignEntry';
import { type CampaignMove, reviewedCampaign } from './campaignRules';

interface Decision {
  campaign: AdCampaign;
  move: CampaignMove;
  /** What the button says. */
  action: string;
}

/** Decides on advertisers' campaigns and on their new content, and stops those that must not run. */
export function Campaigns() {
  const shown = useShown(CAMPAIGN_STATES, 'PENDING_REVIEW');
  return (
    <Stack>
      <Card padding="sm">
        <Stack gap={3}>
          <Select label="Show" options={CAMPAIGN_STATES} {...shown} />
          <ThemedText variant="bodySmall" tone="muted">
            Approving a campaign is what commits the advertiser's money: a fixed-price boost is paid
            in full and every other kind holds its budget. Rejecting charges nothing.
          </ThemedText>
        </Stack>
      </Card>
      <CampaignList key={shown.value} state={shown.value} />
    </Stack>
  );
}

function CampaignList({ state }: { state: string }) {
  const [inspected, setInspected] = useState<string>();
  const campaigns = useRead(adCampaigns(state));
  const note = useReason(0);
  const decide = useDecision({
    read: adCampaigns(state),
    see: (listed, { campaign }: Decision) => {
      const now = listed.find(({ campaignId }) => campaignId === campaign.campaignId);
      return now && reviewedCampaign(now);
    },
    of: ({ choice: { campaign } }) => ({ id: campaign.campaignId, name: campaign.name }),
    send: ({ choice: { campaign, move } }, { still }) =>
      'decide' in move
        ? reviewAdCampaign(campaign.campaignId, { ...move.decide, note: note.typed }, still)
        : adCampaignOpsAction(campaign.campaignId, move.run, { reason: note.typed }, still),
    done: (_, { choice }) => choice.move.done,
    refresh: ['ads-campaigns', 'ads-review-content'],
  });
  return (
    <>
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
                    busy={decide.busy}
                    onMove={(move) => decide.open({ campaign, move, action: move.label })}
                  />
                </ListEntry>
              );
            }}
          </RecordList>
        )}
      </DeskRead>
      <DecisionDialog
        of={decide}
        words={({ campaign, action }) => ({
          title: `${action}?`,
          about: campaign.name,
          body: campaign.whatYouPay,
          confirmLabel: action,
        })}
        reason={note}
        reasonLabel="Your note or reason (required to reject, pause, resume or stop)"
        confirmDisabled={decide.opened?.choice.move.needsNote && !note.trimmed}
        onDone={(_, { move }) => 'decide' in move && setInspected(undefined)}
      />
    </>
  );
}
