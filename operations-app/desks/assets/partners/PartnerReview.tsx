import { Badge, Button, Card, ListGroup, Row, Stack, ThemedText } from '@vemora/ui';
import {
  decideCredential,
  decideProfessionalPartner,
  getCredentialLink,
  hidePartnerReview,
  type PartnerBooking,
  type PartnerCredential,
} from '../../../api/assets/assetPartners';
import type { AssetVertical } from '../../../api/merchants/merchantTools';
import type { StillSo } from '../../../api/request';
import { Lines } from '../../../desk-kit/layout/Lines';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { OpenedInSight } from '../../../desk-kit/layout/OpenedInSight';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { useRead } from '../../../desk-kit/read/useRead';
import { isMissing, joined, orDash } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { codeWords } from '../assetWords';
import { usePaperOpener } from '../papers/usePaperOpener';
import { professionalPartner } from '../queries';
import type { AssetDeskState } from '../queue/useAssetDesk';
import {
  checklistLines,
  complaintLines,
  historyLines,
  PARTNER_DECISIONS,
  profileLines,
  seenOfPartner,
} from './partnerLines';

interface Props {
  vertical: AssetVertical;
  partnerId: string;
  note: AssetDeskState['note'];
}

interface Decided {
  /** The partner, one of the documents, or a booking. */
  of: string;
  send: (still: StillSo) => Promise<unknown>;
}

const CREDENTIAL_DECISIONS = [
  { decision: 'VERIFIED', label: 'Verify' },
  { decision: 'REJECTED', label: 'Reject' },
] as const;

/** All that is known of a partner, with what can be decided. */
export function PartnerReview({ vertical, partnerId, note }: Props) {
  const read = useRead(professionalPartner(vertical, partnerId));
  usePageTitle({ record: read.data?.partner.business_name });
  const opener = usePaperOpener(vertical, getCredentialLink);
  const decision = useWrite<unknown, Decided, StillSo>({
    of: ({ of }) => of,
    restsOn: asSeen(professionalPartner(vertical, partnerId), seenOfPartner),
    send: ({ send }, { still }) => send(still),
    done: 'Recorded.',
    failed: messageOr('That did not work.'),
    refresh: ['asset-partners', 'asset-partner', 'asset-desk'],
    refreshAlways: true,
  });
  const held = decision.busy || !isSettled(read);
  const { text } = note.values;
  // Only this one takes the note along: several documents may be decided with the same.
  const decide = decision.with({ form: note });

  const credentialLine = (credential: PartnerCredential) => {
    const { credentialId, title, kind, issuer, numberMasked, statusLabel, reviewNote } = credential;
    return (
      <ListEntry key={credentialId}>
        <RecordLine
          title={joined(title, codeWords(kind), issuer, numberMasked)}
          mark={<Badge>{statusLabel}</Badge>}
          lines={[reviewNote && `Note: ${reviewNote}`]}
          actions={
            <>
              <Button
                variant="secondary"
                size="sm"
                icon="external"
                accessibilityLabel={`Open ${title}`}
                disabled={opener.busy}
                onPress={() => opener.run(credentialId)}
              >
                Open
              </Button>
              {CREDENTIAL_DECISIONS.map(({ decision: choice, label }) => (
                <Button
                  key={choice}
                  variant="secondary"
                  size="sm"
                  disabled={held}
                  onPress={() =>
                    decision.run({
                      of: credentialId,
                      send: (still) =>
                        decideCredential(
                          vertical,
                          credentialId,
                          { decision: choice, note: text },
                          still,
                        ),
                    })
                  }
                >
                  {label}
                </Button>
              ))}
            </>
          }
        />
        <Outcome of={opener} about={credentialId} />
        <Outcome of={decision} about={credentialId} tone="success" />
      </ListEntry>
    );
  };

  const ratingLine = (booking: PartnerBooking) => {
    const { booking_id, rating, review, review_hidden_at, review_hidden_reason } = booking;
    const hidden = review_hidden_at ? ` (hidden: ${review_hidden_reason ?? ''})` : '';
    return (
      <ListEntry key={booking_id}>
        <RecordLine
          title={`${orDash(rating)}★ ${review ?? ''}${hidden}`}
          actions={
            !hidden && (
              <Button
                variant="secondary"
                size="sm"
                disabled={held}
                onPress={() =>
                  decision.run({
                    of: booking_id,
                    send: (still) => hidePartnerReview(vertical, booking_id, text, still),
                  })
                }
              >
                Hide review
              </Button>
            )
          }
        />
        <Outcome of={decision} about={booking_id} tone="success" />
      </ListEntry>
    );
  };

  return (
    <OpenedInSight>
      <Card>
        <DeskRead of={read} compact>
          {(detail) => {
            const { partner, credentials = [], professionLabel } = detail;
            const complaints = complaintLines(detail);
            const rated = partner.bookings?.filter(({ rating }) => !isMissing(rating)) ?? [];
            return (
              <Stack gap={3}>
                <ThemedText variant="subheading">
                  {joined(partner.business_name, professionLabel, codeWords(partner.state))}
                </ThemedText>
                <Lines of={profileLines(detail)} />
                <Lines of={checklistLines(detail)} variant="bodySmall" />
                <ThemedText variant="subheading">Documents</ThemedText>
                <ListGroup>{credentials.map(credentialLine)}</ListGroup>
                {credentials.length === 0 && (
                  <ThemedText variant="bodySmall" tone="muted">
                    No documents yet.
                  </ThemedText>
                )}
                <Row wrap gap={2}>
                  {PARTNER_DECISIONS.map(({ decision: choice, label }) => (
                    <Button
                      key={choice}
                      variant={choice === 'APPROVED' ? 'primary' : 'secondary'}
                      size="sm"
                      // The states above that narrow the list have the same names.
                      accessibilityLabel={`Decide: ${label}`}
                      disabled={held}
                      onPress={() =>
                        decide.run({
                          of: partnerId,
                          send: (still) =>
                            decideProfessionalPartner(
                              vertical,
                              partnerId,
                              { decision: choice, note: text },
                              still,
                            ),
                        })
                      }
                    >
                      {label}
                    </Button>
                  ))}
                  <Outcome of={decision} about={partnerId} tone="success" />
                </Row>
                {complaints.length > 0 && (
                  <>
                    <ThemedText variant="subheading">Complaints</ThemedText>
                    <Lines of={complaints} />
                  </>
                )}
                {rated.length > 0 && <ListGroup>{rated.map(ratingLine)}</ListGroup>}
                <ThemedText variant="subheading">History</ThemedText>
                <Lines
                  of={historyLines(detail)}
                  none="No decisions yet."
                  variant="bodySmall"
                  tone="muted"
                />
              </Stack>
            );
          }}
        </DeskRead>
      </Card>
    </OpenedInSight>
  );
}
