export interface ServiceGroup {
  id: string;
  businessId: string;
  name: string;
  appointmentColor: string;
  sortingId: number;
}

export interface Service {
  id: string;
  businessId: string;
  groupId: string;
  name: string;
  description: string;
  sortingId: number;
  archived: boolean;
}

export interface Segment {
  type: 'SERVICING' | 'PROCESSING' | 'BLOCKED';
  durationInSeconds: number;
  isMainServicingTime: boolean;
}

/** What is booked and sold: a service at one length and price. */
export interface PricingLevel {
  id: string;
  serviceId: string;
  name: string;
  price: string;
  priceType: 'FIXED' | 'FREE' | 'STARTS_AT';
  segments: Segment[];
}

export interface ResourceType {
  id: string;
  businessId: string;
  name: string;
  icon: string;
  sortingId: number;
}

/** A room, a chair, a machine. It is free while its location is open. */
export interface Resource {
  id: string;
  businessId: string;
  locationId: string;
  typeId: string;
  name: string;
  color: string;
  sortingId: number;
}
