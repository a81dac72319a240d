/*
 * Reports what the customer begins to create, judged by the entry pressed and the one above it.
 * There are two separate lookups, one by the parent's name and one by parent and entry together,
 * and each hit is sent. A press can therefore give no event, one or two, the parent's first. Names
 * are compared exactly as the content delivers them, so one that isn't listed is passed over
 * silently.
 */
import type { ProductItem } from '../../products/AppLanding';
import * as names from '../../products/contentProductNames';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';

/**
 * The first two are names themselves, whereas the third is a group of names for the entries below
 * personalised posters.
 */
const {
  PRODUCT_TYPE_POSTERS_PERSONALIZED: PERSONALISED,
  PRODUCT_TYPE_BIRTH_POSTERS: BIRTH,
  PRODUCT_TYPE_PERSONALIZED: posters,
} = names;

/**
 * What the entry is called makes no difference here. Birth posters are left out on purpose of the
 * result: they are reported by entry only, so "Birth Posters / Twins" gives a single event.
 */
const eventOfParent = new Map<string, string>([
  [names.PRODUCT_TYPE_CARDS_BIRTH_AND_BABY, AnalyticsEvent.CREATE_CARDS_BIRTH_BABY],
  [names.PRODUCT_TYPE_CARDS_WEDDING, AnalyticsEvent.CREATE_CARDS_WEDDING],
  [names.PRODUCT_TYPE_CARDS_BIRTHDAY_INVITATIONS, AnalyticsEvent.CREATE_CARDS_BIRTHDAY_INVITATIONS],
  [
    names.PRODUCT_TYPE_CARDS_KIDS_PARTY_INVITATIONS,
    AnalyticsEvent.CREATE_CARDS_KIDS_PARTY_INVITATIONS,
  ],
  [names.PRODUCT_TYPE_CARDS_CHRISTENING, AnalyticsEvent.CREATE_CARDS_CHRISTENING],
  [names.PRODUCT_TYPE_CARDS_COMMUNION, AnalyticsEvent.CREATE_CARDS_COMMUNION],
  [names.PRODUCT_TYPE_CARDS_CONFIRMATION, AnalyticsEvent.CREATE_CARDS_CONFIRMATION],
  [names.PRODUCT_TYPE_CARDS_PARTY, AnalyticsEvent.CREATE_CARDS_PARTY],
  [names.PRODUCT_TYPE_CARDS_GRADUATION, AnalyticsEvent.CREATE_CARDS_GRADUATION],
  [names.PRODUCT_TYPE_CARDS_FUNERAL, AnalyticsEvent.CREATE_CARDS_FUNERAL],
  [names.PRODUCT_TYPE_CARDS_SEE_ALL_TYC, AnalyticsEvent.CREATE_CARDS_SEE_ALL_TYC],
  [names.PRODUCT_TYPE_CARDS_CHRISTMAS, AnalyticsEvent.CREATE_CARDS_CHRISTMAS_CARDS],
  [names.PRODUCT_TYPE_POSTERS_DESIGN, AnalyticsEvent.CREATE_POSTERS_DESIGN],
  [names.PRODUCT_TYPE_POSTERS_CALENDARS, AnalyticsEvent.CREATE_POSTERS_CALENDAR],
  [PERSONALISED, AnalyticsEvent.CREATE_POSTERS_PERSONALISED],
  [names.PRODUCT_TYPE_CALENDARS_WALL, AnalyticsEvent.CREATE_CALENDARS_WALL],
  [names.PRODUCT_TYPE_CALENDARS_POSTERS, AnalyticsEvent.CREATE_CALENDARS_POSTER],
  [names.PRODUCT_TYPE_CALENDARS_FAMILY_PLANNERS, AnalyticsEvent.CREATE_CALENDARS_FAMILY_PLANNERS],
]);

/**
 * Parent and entry are joined into one string because a Map compares strings by value, but arrays
 * and objects by identity. An example is "Personalised posters: Collage posters". The same
 * function must build the keys and look them up.
 */
const below = (parent = '', entry = '') => `${parent}: ${entry}`;

/** Below these two, the reports tell the entries apart. */
const eventOfEntry = new Map<string, string>([
  [
    below(PERSONALISED, posters.PRODUCT_TYPE_POSTERS_PERSONALIZED_CREATE_POSTER),
    AnalyticsEvent.CREATE_POSTERS_PERSONALISED_CREATE,
  ],
  [
    below(PERSONALISED, posters.PRODUCT_TYPE_POSTERS_PERSONALIZED_COLLAGE_POSTER),
    AnalyticsEvent.CREATE_POSTERS_PERSONALISED_COLLAGE,
  ],
  [
    below(PERSONALISED, posters.PRODUCT_TYPE_POSTERS_PERSONALIZED_ANIMAL_POSTER),
    AnalyticsEvent.CREATE_POSTERS_PERSONALISED_ANIMAL,
  ],
  [
    below(PERSONALISED, posters.PRODUCT_TYPE_POSTERS_PERSONALIZED_NATURE_POSTER),
    AnalyticsEvent.CREATE_POSTERS_PERSONALISED_LANDSCAPE,
  ],
  [
    below(PERSONALISED, posters.PRODUCT_TYPE_POSTERS_PERSONALIZED_THEMATIC_POSTER),
    AnalyticsEvent.CREATE_POSTERS_PERSONALISED_THEMES,
  ],
  [below(BIRTH, names.PRODUCT_TYPE_BIRHT_POSTERS_ALL), AnalyticsEvent.CREATE_BIRTH_POSTERS_ALL],
  [
    below(BIRTH, names.PRODUCT_TYPE_BIRHT_POSTERS_SINGLE),
    AnalyticsEvent.CREATE_BIRTH_POSTERS_SINGLE,
  ],
  [below(BIRTH, names.PRODUCT_TYPE_BIRHT_POSTERS_TWIN), AnalyticsEvent.CREATE_BIRTH_POSTERS_TWIN],
  [
    below(BIRTH, names.PRODUCT_TYPE_BIRHT_POSTERS_TRIPLET),
    AnalyticsEvent.CREATE_BIRTH_POSTERS_TRIPLET,
  ],
]);

export function logCategoryCreateEvent(entry: ProductItem, parent: ProductItem) {
  // For "Collage posters" below "Personalised posters" both lookups hit; for "Save the date" below
  // "Wedding" just the first does.
  const events = [
    eventOfParent.get(parent.name ?? ''),
    eventOfEntry.get(below(parent.name, entry.name)),
  ];
  // A lookup without a hit leaves undefined in the list, which is skipped.
  for (const event of events) if (event) trackAnalyticsEvent(event);
}
