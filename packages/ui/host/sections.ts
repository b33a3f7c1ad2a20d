import { Accounts } from './sections/Accounts';
import { Applicants } from './sections/Applicants';
import { Buttons } from './sections/Buttons';
import { Chats } from './sections/Chats';
import { Choosers } from './sections/Choosers';
import { Colors } from './sections/Colors';
import { Dialogs } from './sections/Dialogs';
import { Fields } from './sections/Fields';
import { Handovers } from './sections/Handovers';
import { Icons } from './sections/Icons';
import { Layouts } from './sections/Layouts';
import { Listings } from './sections/Listings';
import { ListsAndCards } from './sections/ListsAndCards';
import { Maps } from './sections/Maps';
import { Media } from './sections/Media';
import { Navigation } from './sections/Navigation';
import { Notices } from './sections/Notices';
import { OnboardingFields } from './sections/OnboardingFields';
import { PartnerProfiles } from './sections/PartnerProfiles';
import { Payments } from './sections/Payments';
import { Security } from './sections/Security';
import { SellerCollections } from './sections/SellerCollections';
import { States } from './sections/States';
import { Tables } from './sections/Tables';
import { Texts } from './sections/Texts';
import { Wallets } from './sections/Wallets';

/** Every family of components. A new one needs its file and a line here. */
export const SECTIONS = [
  { label: 'Buttons', Content: Buttons },
  { label: 'Texts', Content: Texts },
  { label: 'Notices', Content: Notices },
  { label: 'Fields', Content: Fields },
  { label: 'Choosers', Content: Choosers },
  { label: 'Tables', Content: Tables },
  { label: 'Lists and cards', Content: ListsAndCards },
  { label: 'Dialogs', Content: Dialogs },
  { label: 'States', Content: States },
  { label: 'Layout', Content: Layouts },
  { label: 'Navigation', Content: Navigation },
  { label: 'Maps', Content: Maps },
  { label: 'Media', Content: Media },
  { label: 'Icons', Content: Icons },
  { label: 'Colours', Content: Colors },
  { label: 'Account', Content: Accounts },
  { label: 'Onboarding fields', Content: OnboardingFields },
  { label: 'Applicants', Content: Applicants },
  { label: 'Partner profiles', Content: PartnerProfiles },
  { label: 'Seller collection', Content: SellerCollections },
  { label: 'Listings and checkout', Content: Listings },
  { label: 'Security', Content: Security },
  { label: 'Payments', Content: Payments },
  { label: 'Wallets', Content: Wallets },
  { label: 'Handover', Content: Handovers },
  { label: 'Chats', Content: Chats },
] as const;
