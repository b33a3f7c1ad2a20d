import { useIsFetching, useQuery } from '@tanstack/react-query';
import { InlineAlert, LoadingSkeleton, Row, Stack, ThemedText } from '@vemora/ui';
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import {
  type ListedApplication,
  reviewApplicationChecklistItem,
  reviewApplicationDocument,
  reviewApplicationEntry,
} from '../../../api/applications/applications';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { useOnceRead } from '../../../desk-kit/read/useOnceRead';
import { healthApplication } from '../../../desk-kit/trade/healthCategories';
import { isMerchantApplication, isRestaurantOnly, opensOnRequest } from '../applicationWords';
import { CompanyFacilities } from '../company/CompanyFacilities';
import { CompanyMerchants } from '../company/CompanyMerchants';
import { CompanyVehicles } from '../company/CompanyVehicles';
import { WardRecommendations } from '../company/WardRecommendations';
import { wardRecommendations } from '../queries';
import { ChecklistReview } from '../review/ChecklistReview';
import { DocumentReview } from '../review/DocumentReview';
import { EntryReview } from '../review/EntryReview';
import { Agreements } from './Agreements';
import { AssignCity } from './AssignCity';
import { CardHead } from './CardHead';
import { ContactsAndPayout } from './ContactsAndPayout';
import { Decision } from './Decision';
import { Documents } from './Documents';
import { FormFields } from './FormFields';
import { RequestedActivities } from './RequestedActivities';
import { type ApplicationReview, useApplicationReview } from './useApplicationReview';

interface Props {
  of: ListedApplication;
  /** Selects it among the others of its list. */
  tick?: ReactNode;
}

/** Everything about one application, with the decision on it. */
export function ApplicationCard({ of: application, tick }: Props) {
  const review = useApplicationReview(application);
  const isRead = useOnceRead(review.read, useQuery(wardRecommendations(application.lead_id)));
  return (
    <Stack gap={4}>
      <Row gap={1}>
        {tick}
        <CardHead of={review} />
      </Row>
      <Freshness of={review} />
      <AssignCity of={review} />
      {!isRead && (
        <LoadingSkeleton
          // One that somebody opened fills the window, as its details will.
          rows={opensOnRequest(application.kind) ? 18 : 6}
          label="Loading application details"
        />
      )}
      {/* There from the start, so that all it needs is read at once. */}
      <View style={{ display: isRead ? 'contents' : 'none' }}>
        <Details of={review} />
      </View>
    </Stack>
  );
}

/** What the applicant sent, what was found out about it, and the decision. */
function Details({ of: review }: { of: ApplicationReview }) {
  const { application, data, detail } = review;
  const { kind, lead_id, review_note, approved_entity_type, approved_entity_id } = application;
  const [unfolded, setUnfolded] = useState(false);
  const folds = isMerchantApplication(kind) || isRestaurantOnly(data) || healthApplication(data);
  const fieldsShown = unfolded || !folds;
  // Nothing, while it isn't read: what the service found out is not known yet.
  const found = <Findings,>(findings: Findings | undefined) => detail && (findings ?? null);
  return (
    <>
      <FormFields
        of={review}
        shown={fieldsShown}
        onToggle={folds ? () => setUnfolded(!unfolded) : undefined}
      />
      <Documents of={review} />
      <ContactsAndPayout of={review} payout={!isRestaurantOnly(data) || fieldsShown} />
      <Panels of={review} />
      {detail && <Agreements of={detail} />}
      {kind === 'MERCHANT_COMPANY' && (
        <>
          <RequestedActivities of={detail?.merchant_registration ?? []} data={data} />
          <CompanyMerchants data={data} found={found(detail?.company)} />
        </>
      )}
      {kind === 'PUDO_COMPANY' && (
        <CompanyFacilities data={data} found={found(detail?.facility_company)} />
      )}
      {kind === 'DELIVERY_COMPANY' && (
        <CompanyVehicles data={data} found={found(detail?.delivery_company)} />
      )}
      <WardRecommendations applicationId={lead_id} />
      {(review_note || approved_entity_type) && (
        <Stack gap={1}>
          {review_note && <ThemedText tone="muted">{`Last note: ${review_note}`}</ThemedText>}
          {approved_entity_type && (
            <ThemedText tone="muted" selectable>
              {`Created ${approved_entity_type} ${approved_entity_id ?? ''}`}
            </ThemedText>
          )}
        </Stack>
      )}
      {review.reviewable && <Decision of={review} />}
    </>
  );
}

/** Whether what shows is what stands at the service. */
function Freshness({ of: { application, read, detail, busy } }: { of: ApplicationReview }) {
  // After a write the list and the details come again one after the other.
  const reading = useIsFetching({ queryKey: ['applications'] }) > 0;
  const isMerchant = isMerchantApplication(application.kind);
  const changed = detail && detail.version !== application.version;
  return (
    <>
      {isMerchant && changed && !reading && !busy && (
        <InlineAlert tone="alert">
          This application changed. Close it and refresh the list before deciding.
        </InlineAlert>
      )}
      <FailedReadNotice of={read} title="Could not load application details" />
    </>
  );
}

/** The parts of an application that are decided one by one. */
function Panels({ of: { application, detail, reviewable, act, busy } }: { of: ApplicationReview }) {
  const { lead_id } = application;
  // They wait for the card's own decision too.
  const panel = { reviewable, act: { ...act, busy } };
  if (!detail) return null;
  const { document_review, checklist, checklist_summary, entry_review } = detail;
  return (
    <>
      {document_review && (
        <DocumentReview
          {...panel}
          of={document_review}
          send={(decision) => reviewApplicationDocument(lead_id, decision)}
        />
      )}
      {checklist && checklist_summary && (
        <ChecklistReview
          {...panel}
          items={checklist}
          summary={checklist_summary}
          send={(decision) => reviewApplicationChecklistItem(lead_id, decision)}
        />
      )}
      {entry_review && entry_review.total > 0 && (
        <EntryReview
          {...panel}
          of={entry_review}
          send={(decision) => reviewApplicationEntry(lead_id, decision)}
        />
      )}
    </>
  );
}
