/*
 * Describes sample identity checks of delivery partners and PUDO partners as plain records, with
 * no logic of its own. One type serves both: who tells them apart, and the optional fields for
 * vehicles or collection points are filled to match. Ages are relative, so the samples do not grow
 * old.
 */
import type { IdentityOwner } from '../../../operations-app/api/identity/identityReview';
import type { CityId } from './places';

/** An identity that was sent in, as the sample data describes it. */
export interface IdentitySeed {
  who: IdentityOwner;
  name: string;
  city: CityId;
  ward: string;
  /**
   * Plain text, so the compiler does not catch a misspelt status.
   */
  status: string;
  /** Hours since the photos were sent. */
  ago: number;
  /** Of delivery partners. */
  vehicle?: string;
  /**
   * Can be missing even where a vehicle is given, as in two of the samples.
   */
  plate?: string;
  /** Of PUDO partners: their collection points. */
  points?: string[];
  /**
   * Given only where it is a passport; the other samples leave it out.
   */
  document?: string;
  /**
   * Goes with a decision or a request for more: the samples that are PENDING or UNDER_REVIEW have
   * none.
   */
  reason?: string;
  /**
   * Either true or absent, never false. Here it stands on the two approved samples, sent 2200 and
   * 1900 hours ago, which is about 92 and 79 days.
   */
  filesDeleted?: true;
}

/**
 * Delivery partners come first, then PUDO partners. Each PUDO partner's own name is also the first
 * of its points; one has a second point besides.
 */
export const IDENTITY_CHECKS: IdentitySeed[] = [
  {
    who: 'rider',
    name: 'Brenda Kagoya',
    city: 'jinja',
    ward: 'Walukuba',
    status: 'PENDING',
    ago: 3,
    vehicle: 'MOTORCYCLE',
    plate: 'UFB 214K',
  },
  {
    who: 'rider',
    name: 'Samuel Isabirye',
    city: 'jinja',
    ward: 'Mpumudde',
    status: 'UNDER_REVIEW',
    ago: 21,
    vehicle: 'TRICYCLE',
    plate: 'UDX 870P',
    document: 'Passport',
  },
  {
    who: 'rider',
    name: 'Joel Waiswa',
    city: 'jinja',
    ward: 'Walukuba',
    status: 'APPROVED',
    ago: 2200,
    vehicle: 'MOTORCYCLE',
    plate: 'UEK 305A',
    reason: 'Face and card match',
    filesDeleted: true,
  },
  {
    who: 'rider',
    name: 'Fred Mutebi',
    city: 'jinja',
    ward: 'Mpumudde',
    status: 'MORE_INFORMATION_REQUIRED',
    ago: 52,
    vehicle: 'MOTORCYCLE',
    reason: 'The back of the card is blurred',
  },
  {
    who: 'rider',
    name: 'Henry Sserwadda',
    city: 'kampala',
    ward: 'Kawempe',
    status: 'PENDING',
    ago: 1,
    vehicle: 'MOTORCYCLE',
    plate: 'UFD 118Z',
  },
  {
    who: 'rider',
    name: 'Mariam Namubiru',
    city: 'kampala',
    ward: 'Ntinda',
    status: 'PENDING',
    ago: 6,
    vehicle: 'VAN',
    plate: 'UBM 442T',
  },
  {
    who: 'rider',
    name: 'Tonny Kibirige',
    city: 'kampala',
    ward: 'Rubaga',
    status: 'REJECTED',
    ago: 300,
    vehicle: 'MOTORCYCLE',
    reason: 'The card belongs to somebody else',
  },
  {
    who: 'pudo',
    name: 'Kitoro Grocers',
    city: 'entebbe',
    ward: 'Kitoro',
    status: 'APPROVED',
    ago: 1900,
    points: ['Kitoro Grocers'],
    reason: 'Face and card match',
    filesDeleted: true,
  },
  {
    who: 'pudo',
    name: 'Katabi Hair Studio',
    city: 'entebbe',
    ward: 'Katabi',
    status: 'PENDING',
    ago: 2,
    points: ['Katabi Hair Studio'],
  },
  {
    who: 'pudo',
    name: 'Lake View Stationers',
    city: 'entebbe',
    ward: 'Kitoro',
    status: 'PENDING',
    ago: 9,
    points: ['Lake View Stationers', 'Airport Road Kiosk'],
    document: 'Passport',
  },
  {
    who: 'pudo',
    name: 'Abayita Phones',
    city: 'entebbe',
    ward: 'Katabi',
    status: 'UNDER_REVIEW',
    ago: 27,
    points: ['Abayita Phones'],
  },
  {
    who: 'pudo',
    name: 'Bugolobi Book Corner',
    city: 'kampala',
    ward: 'Bugolobi',
    status: 'PENDING',
    ago: 5,
    points: ['Bugolobi Book Corner'],
  },
];
