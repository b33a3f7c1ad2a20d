import { accountKitConfig } from '../account/accountKit';
import type { OnboardingApplication } from '../account/onboardingRecords';
import { loadedLater } from '../states/loadedLater';
import { ExistingApplicationCard } from './ExistingApplicationCard';

const DeliveryApplicationCard = loadedLater(
  async () => (await import('./delivery/DeliveryApplicationCard')).DeliveryApplicationCard,
);

/** What delivery partners apply for, guided step by step in their own application. */
const DELIVERY_KINDS: readonly string[] = ['RIDER', 'DELIVERY_COMPANY'];

export interface ApplicationCardProps {
  /** Cards are keyed by its id: what is typed stays while newer copies come in. */
  application: OnboardingApplication;
  /** Receives every newer copy of it that an action of the card brings. */
  onChange: (application: OnboardingApplication) => void;
  /** The applicant asks whether there is news. */
  onCheck: () => void;
  /** Told when a write of a PUDO company's application starts and ends. */
  onPudoWriting?: (writing: boolean) => void;
}

/** The card of one application. */
export function ApplicationCard(props: ApplicationCardProps) {
  const isGuided =
    accountKitConfig().app === 'RIDER' && DELIVERY_KINDS.includes(props.application.kind);
  const Card = isGuided ? DeliveryApplicationCard : ExistingApplicationCard;
  return <Card {...props} />;
}
