/*
 * Lists the rows of the account menu in the order in which they appear, each with its text, its
 * analytics event and the screen it opens. The account screen leaves out the rows for customers
 * when nobody is logged in, translates the titles and calls open on a press. A guest sees 8 of the
 * 13 rows.
 */
import type { StoreCredits } from '../../navigation/RouteParams';
import type { Navigation } from '../../navigation/ScreenProps';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import type { TextKey } from '../../translations/en-XX';

interface MenuEntry {
  /**
   * A key, not the text itself. The account screen also knows the row of the credits by it, so
   * renaming that key means changing it there too.
   */
  title: TextKey;
  /** Its title, when not given. */
  testID?: string;
  /**
   * Tracked on a press, before the screen opens. Rows without one are not tracked here.
   */
  event?: string;
  /** A guest has no use for it. */
  isForCustomers?: boolean;
  /**
   * Gets the credits of the current visit, which are undefined until the shop has answered.
   */
  open: (navigation: Navigation, credits?: StoreCredits) => void;
}

const { MY_STORE_CREDIT, HELP_SUPPORT, DELIVERY_INFO } = AnalyticsEvent;

export const accountMenu: MenuEntry[] = [
  {
    title: 'my_account.my_orders',
    isForCustomers: true,
    open: ({ navigate }) => navigate('MyOrders'),
  },
  {
    title: 'my_account.my_store_credits',
    event: MY_STORE_CREDIT,
    isForCustomers: true,
    // The one row that passes the credits on, so the next screen starts with the amount already
    // fetched.
    open: ({ navigate }, credits) => navigate('MyStoreCredits', credits),
  },
  {
    title: 'my_account.drafts',
    // Drafts gets a back button because it is reached from the menu here.
    open: ({ navigate }) => navigate('Drafts', { hasBackButton: true }),
  },
  {
    title: 'favorites.title',
    testID: 'my_account.favorites',
    // The title lies under another prefix than my_account, so the testID is spelled out to match
    // the other rows.
    open: ({ navigate }) => navigate('Favourites', { hasBackButton: true }),
  },
  {
    title: 'my_account.connected_photo_sources',
    open: ({ navigate }) => navigate('ConnectedPhotoSources'),
  },
  {
    title: 'my_account.address_book',
    isForCustomers: true,
    open: ({ navigate }) => navigate('AddressBook'),
  },
  {
    title: 'my_account.wallet',
    isForCustomers: true,
    open: ({ navigate }) => navigate('WalletList'),
  },
  {
    title: 'my_account.communication_settings',
    isForCustomers: true,
    open: ({ navigate }) => navigate('CommunicationSettings'),
  },
  {
    title: 'my_account.country_and_language',
    open: ({ navigate }) => navigate('CountryAndLanguage'),
  },
  {
    title: 'my_account.support',
    event: HELP_SUPPORT,
    open: ({ navigate }) => navigate('Support'),
  },
  {
    title: 'delivery_info.title',
    testID: 'my_account.delivery_info',
    event: DELIVERY_INFO,
    open: ({ navigate }) => navigate('DeliveryInfo'),
  },
  {
    title: 'terms_and_conditions.title',
    testID: 'my_account.help_terms_and_conditions',
    event: AnalyticsEvent.HELP_TERMS_AND_CONDITIONS,
    open: ({ navigate }) => navigate('TermsAndConditions'),
  },
  {
    title: 'privacy_policy.title',
    testID: 'my_account.help_privacy_policy',
    event: AnalyticsEvent.HELP_PRIVACY_POLICY,
    open: ({ navigate }) => navigate('PrivacyPolicy'),
  },
];
