interface ProductAttributeKey {
  key: string;
  value: string;
}

interface UpsellPrice {
  value: number;
}

export interface UpsellProduct {
  productId: number;
  productUid: string;
  attributes: ProductAttributeKey[];
  previewUrl?: string;
  label?: string;
  price?: UpsellPrice;
  initialPrice?: UpsellPrice;
  /** What it costs more than the customer's own choice. */
  upgradePrice?: UpsellPrice;
  upgradeInitialPrice?: UpsellPrice;
}

export interface UpsellOption {
  /** Such as "GarmentSize". */
  attribute: string;
  name: string;
  values: {
    value: string;
    name: string;
    order: number;
    hexColor?: string;
    hexColor2?: string;
    iconUrl?: string;
    localIconUrl?: string;
  }[];
}

/** The product that the shop offers in place of the one that a customer is about to design. */
export interface PersonalizedUpsell {
  config: {
    isAvailable: boolean;
    /** "attribute" for an offer that is one picture. */
    type?: string;
    imageUrl?: string;
    translations?: {
      header?: string;
      subHeader?: string;
      /** With a place for {price}. */
      rawPriceLine?: string;
      primaryActionButton?: string;
      secondaryActionButton?: string;
    };
  };
  selectedProduct?: { attributes: ProductAttributeKey[] };
  suggestions?: {
    products: UpsellProduct[];
    options?: UpsellOption[];
    translations?: { label?: string; perItem?: string };
  }[];
}
