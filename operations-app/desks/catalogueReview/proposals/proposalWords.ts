import type {
  CatalogueProposal,
  ProposalAction,
} from '../../../api/catalogueReview/catalogueProposals';
import { joined, lowerCodeFirstGap, orDash } from '../../../desk-kit/words';

export const proposerOf = ({ merchant }: CatalogueProposal): string =>
  merchant?.business_name ?? 'Operations';

/** Who proposed it as what. */
export const originWords = (proposal: CatalogueProposal): string =>
  joined(
    proposerOf(proposal),
    `category ${proposal.category_id} / ${orDash(proposal.subcategory_id)}`,
    proposal.brand,
    proposal.barcode && `barcode ${proposal.barcode}`,
  );

export function packedWords({
  weight_kg,
  length_cm,
  width_cm,
  height_cm,
}: CatalogueProposal): string {
  const sides = [length_cm, width_cm, height_cm].map((side) => side ?? '?').join(' × ');
  return `Packed: ${weight_kg ?? '?'} kg, ${sides} cm`;
}

export const duplicateWords = (
  candidates: NonNullable<CatalogueProposal['duplicate_candidates']>,
): string =>
  candidates.map(({ name, match }) => `${name} (${lowerCodeFirstGap(match)})`).join('; ');

const DECISIONS: Readonly<Record<ProposalAction, string>> = {
  approve: 'approve and add to the catalogue',
  'request-changes': 'ask for changes',
  reject: 'do not accept',
};

/** What is asked before a decision goes out. */
export const decisionWords = (name: string, action: ProposalAction, reason?: string): string =>
  `${name}: ${DECISIONS[action]}.${reason === undefined ? '' : ` Reason: ${reason}`}`;

const DECIDED: Readonly<Record<ProposalAction, string>> = {
  approve: 'Added to the catalogue',
  'request-changes': 'Changes are asked for',
  reject: 'Not accepted',
};

/** What is said once a decision has gone through. */
export const decidedWords = (name: string, action: ProposalAction): string =>
  `${DECIDED[action]}: ${name}.`;
