/*
 * Keeps the sample help questions in one table nested by category and slug, and derives the two
 * flat lists that are exported for use. The list of categories takes its counts from the table,
 * and the list of questions joins the two keys into ids. Both are worked out once, when the module
 * loads, so a question added to the table at run time would not appear in either.
 */
import type { HelpQuestion } from '../../../operations-app/api/help/help';

/**
 * The three omitted fields follow from the keys of the table, so an entry that writes one of them
 * itself does not compile. An entry can be as short as 'new-title', which has a question and
 * nothing else.
 */
type Seed = Omit<HelpQuestion, 'id' | 'category_id' | 'slug'>;

/**
 * The order here is the order in both exported lists, because text keys like these keep the order
 * in which they are written. The ids under related are written by hand as category/slug, and the
 * keys are typed as plain strings, so the compiler does not notice a stale one. Renaming
 * 'late-rider', for example, means changing the related list of 'customer-no-pin' too.
 */
const CATEGORIES: Record<string, { title: string; questions: Record<string, Seed> }> = {
  access: {
    title: 'Your access',
    questions: {
      'missing-desk': {
        question: 'Why can I not see a desk that a colleague has?',
        answer:
          'You see the desks of your own modules. The City Manager of your city can change them under Workers.',
        actions: [{ screen: 'Workers' }],
        related: ['access/lock-app', 'access/new-title'],
      },
      'lock-app': {
        question: 'How do I lock the app with a PIN?',
        answer: 'Open Password & security and choose a PIN, a pattern or the lock of your phone.',
        actions: [{ screen: 'PasswordSecurity' }, { screen: 'Settings' }],
      },
      'new-title': { question: 'My title changed. When does my access follow?' },
    },
  },
  orders: {
    title: 'Orders and deliveries',
    questions: {
      'customer-no-pin': {
        question: 'The customer has no PIN for the handover. What now?',
        answer:
          'Ask for the order number and the name. Then open the order and send the PIN again; it comes as a message within a minute.',
        actions: [{ screen: 'OrderDesk' }, { screen: 'SupportQueue' }],
        related: ['orders/late-rider', 'orders/wrong-item'],
      },
      'late-rider': {
        question: 'A delivery partner does not move. When do I release them?',
        answer:
          'Call first. After ten minutes without an answer, release the delivery partner under Dispatch and assign another.',
        actions: [{ screen: 'Dispatch' }, { screen: 'LiveMap' }, { screen: 'Dispatch' }],
        related: ['orders/customer-no-pin'],
      },
      'wrong-item': {
        question: 'The customer got the wrong item. Who pays for the return?',
        answer: 'The merchant does, when the photo of the handover shows another item.',
        actions: [{ screen: 'ItemReturns' }, { screen: 'Disputes' }],
      },
    },
  },
  partners: {
    title: 'Partners',
    questions: {
      'find-partner': {
        question: 'Where do I find a partner, and how do I write to them?',
        answer:
          'Search the registry. A merchant’s categories and payout holds stand under Merchant accounts.',
        actions: [
          { screen: 'Partners' },
          { screen: 'MerchantAccounts' },
          { screen: 'PartnerChats' },
        ],
      },
      'invite-partner': {
        question: 'What do I earn for inviting a merchant?',
        answer: 'The rates of the current programme stand beside your own invitations.',
        actions: [{ screen: 'BusinessDevelopmentPartner' }],
      },
    },
  },
  money: {
    title: 'Money and rules',
    questions: {
      'late-refund': {
        question: 'A refund has not arrived. What do I check?',
        answer: 'See whether it was approved, and then what the payment provider says about it.',
        actions: [{ screen: 'Refunds' }, { screen: 'Finance' }],
      },
      'change-rule': {
        question: 'Who changes the commission?',
        answer: 'Workers with the module for policies do. A new rate starts at once.',
        actions: [{ screen: 'Policy' }],
      },
    },
  },
  safety: {
    title: 'Safety and overview',
    questions: {
      'suspicious-account': {
        question: 'An account looks suspicious. Where do I look?',
        answer: 'Begin with the safety check, then see what the customer’s account says.',
        actions: [
          { screen: 'RiskDesk' },
          { screen: 'RiskFlags' },
          { screen: 'MarketplaceTrust' },
          { screen: 'CustomerAccounts' },
        ],
      },
      'what-first': {
        question: 'What needs me first this morning?',
        answer:
          'Needs Attention lists it by priority. The parcels between cities stand under Network.',
        actions: [{ screen: 'Briefing' }, { screen: 'CommandCenter' }, { screen: 'Network' }],
      },
    },
  },
  assistant: {
    title: 'Vemora AI',
    questions: {
      'what-it-sees': {
        question: 'What can Vemora AI see?',
        answer: 'Only what you can open yourself. It proposes steps, and you confirm them.',
        actions: [{ screen: 'AssistantHome' }, { screen: 'ChatHistory' }],
      },
    },
  },
};

/**
 * The count comes from the questions themselves and so follows every edit of the table: access
 * gives 3, assistant gives 1, and a category without questions would give 0.
 */
export const HELP_CATEGORIES = Object.entries(CATEGORIES).map(([id, { title, questions }]) => ({
  id,
  title,
  count: Object.keys(questions).length,
}));

/**
 * Goes through the categories in turn and joins their questions into one list of 13. The keys
 * 'access' and 'lock-app' give the id 'access/lock-app', so a slug must be unique only within its
 * category. The copy is shallow: actions and related are the same arrays as in the table.
 */
export const HELP_QUESTIONS: HelpQuestion[] = Object.entries(CATEGORIES).flatMap(
  ([category_id, { questions }]) =>
    Object.entries(questions).map(([slug, question]) => ({
      id: `${category_id}/${slug}`,
      category_id,
      slug,
      ...question,
    })),
);

/**
 * These must equal ids built above, category first; renaming a category or a slug means changing
 * them here as well.
 */
export const POPULAR_QUESTIONS = ['orders/customer-no-pin', 'access/missing-desk'];
