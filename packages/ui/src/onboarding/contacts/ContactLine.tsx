import type { ContactChannel } from '../../account/securitySettingsApi';
import type { ContactLineProps } from './contactLineProps';
import { EmailLine } from './EmailLine';
import { PhoneLine } from './PhoneLine';

/** One way to reach somebody, with what the service still wants to know of it. */
export const ContactLine = ({
  channel,
  ...line
}: ContactLineProps & { channel: ContactChannel }) =>
  channel === 'EMAIL' ? <EmailLine {...line} /> : <PhoneLine {...line} />;
