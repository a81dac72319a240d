import { openOtherTabs } from '../../platform/otherTabs';

/** Tabs share the customer's basket: what one changes or pays (by its reference), the others must know. */
export const cartNews = openOtherTabs<{ paid?: string }>('basket');
