import { useEffect, useState } from 'react';
import { messageOf } from '../account/authScreen/messageOf';
import { onboardingApi } from '../account/onboardingApi';
import type { OnboardingApplication } from '../account/onboardingRecords';
import { InlineAlert } from '../components/InlineAlert';
import { Skeleton } from '../states/Skeleton';
import { ApplicationCard } from './ApplicationCard';

/** The card of one application, for the screens of an application whose partners apply for more. */
export const PartnerApplicationEditor = ({ applicationId }: { applicationId: string }) => (
  <Editor key={applicationId} applicationId={applicationId} />
);

function Editor({ applicationId }: { applicationId: string }) {
  const [application, setApplication] = useState<OnboardingApplication | 'gone'>();
  const [error, setError] = useState<string>();
  const [reading, setReading] = useState(1);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each reading asks again
  useEffect(() => {
    let awaited = true;
    onboardingApi.mine().then(
      (mine) =>
        awaited &&
        setApplication(mine.find((one) => one.applicationId === applicationId) ?? 'gone'),
      (failure) => awaited && setError(messageOf(failure)),
    );
    return () => {
      awaited = false;
    };
  }, [applicationId, reading]);

  if (error) return <InlineAlert tone="alert">{error}</InlineAlert>;
  if (!application) return <Skeleton height={140} />;
  if (application === 'gone') {
    return <InlineAlert>This application is no longer there.</InlineAlert>;
  }
  return (
    <ApplicationCard
      application={application}
      onChange={setApplication}
      onCheck={() => setReading(reading + 1)}
    />
  );
}
