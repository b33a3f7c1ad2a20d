import { useEffect, useEffectEvent } from 'react';
import { ThemedText } from '../../components/Text';
import { Skeleton } from '../../states/Skeleton';
import { accountApi } from '../accountApi';
import { accountKitConfig, deviceInfo } from '../accountKit';
import { GoogleLinkPanel, useGoogleLink } from '../google/GoogleLink';
import { useOverviewRefresh } from './securityOverview';

interface Props {
  /** What the overview says; a new link makes it out of date. */
  knownAsLinked: boolean;
}

export function GooglePanel({ knownAsLinked }: Props) {
  const { app } = accountKitConfig();
  const link = useGoogleLink(app, accountApi.googlePost, accountApi.googleGet, deviceInfo);
  const refresh = useOverviewRefresh();

  const noteLink = useEffectEvent(() => {
    if (!knownAsLinked) refresh();
  });
  useEffect(() => {
    if (link.linked) noteLink();
  }, [link.linked]);

  if (link.available === undefined) return <Skeleton height={60} />;
  if (link.available) return <GoogleLinkPanel state={link} />;
  return (
    <ThemedText variant="bodySmall">
      Continue with Google is not available on this device. Open Vemora in your browser, or in the
      Vemora app on your phone, to change how you sign in.
    </ThemedText>
  );
}
