import { useQueryClient } from '@tanstack/react-query';
import { Badge, Button, InlineAlert, Stack, ThemedText } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import type { AdCampaign } from '../../../api/advertising/advertising';
import { ActionsBeside } from '../../../desk-kit/layout/ActionsBeside';
import { Note } from '../../../desk-kit/layout/Note';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { currentAnswer } from '../../../desk-kit/read/currentAnswer';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { RecordId } from '../../../desk-kit/record/RecordId';
import { isMissing, orDash } from '../../../desk-kit/words';
import { refreshFamilies } from '../../../desk-kit/write/refreshFamilies';
import { campaignContent } from '../queries';
import { ContentRevisionReview } from './ContentRevisionReview';
import { type CampaignMove, campaignMoves } from './campaignRules';

interface Props {
  of: AdCampaign;
  /** Its new content shows, which must be seen before it is decided. */
  inspected: boolean;
  onInspect: () => void;
  /** Something is typed that can be sent as a note. */
  hasNote: boolean;
  busy: boolean;
  onMove: (move: CampaignMove) => void;
}

export function CampaignEntry({
  of: campaign,
  inspected,
  onInspect,
  hasNote,
  busy,
  onMove,
}: Props) {
  const reviewsContent = campaign.contentReviewState === 'PENDING';
  const shown = inspected && reviewsContent;
  const queries = useQueryClient();
  const content = useRead({ ...campaignContent(campaign.campaignId), enabled: shown });
  const seenRevision = shown ? currentAnswer(content)?.contentRevision : undefined;
  const outdated = !isMissing(seenRevision) && seenRevision !== campaign.contentRevision;
  return (
    <Stack gap={2}>
      <RecordLine
        title={campaign.name}
        mark={
          <>
            <Badge tone={campaign.state === 'ACTIVE' ? 'healthy' : 'neutral'}>
              {campaign.stateText}
            </Badge>
            <Badge>{campaign.verticalLabel}</Badge>
            <Badge>{campaign.billingModelLabel}</Badge>
          </>
        }
        lines={[
          `${campaign.advertiserType} ${campaign.advertiserId} - budget ${campaign.lifetimeBudgetText}, spent ${campaign.spentText}, left ${campaign.remainingText}`,
        ]}
      >
        {campaign.whatYouPay && <ThemedText variant="bodySmall">{campaign.whatYouPay}</ThemedText>}
        <RecordId of="Campaign" id={campaign.campaignId} />
      </RecordLine>
      {reviewsContent && (
        <>
          <InlineAlert>
            Content revision only. Approval does not charge the package or reserve the budget again.
          </InlineAlert>
          <Button variant="secondary" size="sm" style={styles.inspect} onPress={onInspect}>
            {`Inspect revision ${orDash(campaign.contentRevision)}`}
          </Button>
        </>
      )}
      {shown && (
        <DeskRead
          of={content}
          compact
          errorTitle="Could not load this revision."
          loading="Loading revision…"
        >
          {(revision) => <ContentRevisionReview of={revision} />}
        </DeskRead>
      )}
      {outdated && !content.isFetching && (
        <InlineAlert
          tone="warning"
          action={{
            label: 'Read again',
            onPress: () => refreshFamilies(queries, ['ads-campaigns', 'ads-review-content']),
          }}
        >
          The advertiser has changed this content meanwhile. Only the latest revision can be
          decided.
        </InlineAlert>
      )}
      <ActionsBeside
        actions={campaignMoves(campaign, seenRevision).map((move) => (
          <Button
            key={move.label}
            size="sm"
            variant={move.needsNote ? 'secondary' : 'primary'}
            disabled={busy || (move.needsNote && !hasNote)}
            onPress={() => onMove(move)}
          >
            {move.label}
          </Button>
        ))}
      >
        <ThemedText variant="bodySmall" tone="muted">
          {`Shown ${campaign.impressions}, tapped ${campaign.clicks}, conversions ${campaign.conversions}`}
        </ThemedText>
        {/* The content has pushed its field out of sight. */}
        {shown && !hasNote && <Note>Write the note at the top first.</Note>}
      </ActionsBeside>
    </Stack>
  );
}

const styles = StyleSheet.create({ inspect: { alignSelf: 'flex-start' } });
