type Door = [number: string, street: string, postcode: string, latitude: number, longitude: number];

interface Town {
  city: string;
  country: string;
  isNumberFirst?: boolean;
  state?: string;
  doors: Door[];
}

const TOWNS: Town[] = [
  {
    city: 'London',
    country: 'GB',
    isNumberFirst: true,
    doors: [
      ['12', 'Marylebone High Street', 'W1U 4PB', 51.5191, -0.1515],
      ['48', 'Baker Street', 'W1U 7BS', 51.5189, -0.1561],
      ['7', 'Redchurch Street', 'E2 7DJ', 51.5241, -0.0762],
      ['130', 'Shoreditch High Street', 'E1 6JE', 51.5268, -0.0779],
      ['21', 'Carnaby Street', 'W1F 7DA', 51.5135, -0.1391],
      ['64', 'King’s Road', 'SW3 4UD', 51.4909, -0.1612],
      ['205', 'Upper Street', 'N1 1RQ', 51.5443, -0.1032],
      ['33', 'Portobello Road', 'W11 3DB', 51.5116, -0.1998],
      ['90', 'Northcote Road', 'SW11 6QN', 51.4573, -0.1659],
      ['5', 'Camden High Street', 'NW1 7JE', 51.5349, -0.1392],
    ],
  },
  {
    city: 'Manchester',
    country: 'GB',
    isNumberFirst: true,
    doors: [
      ['18', 'Deansgate', 'M3 1RH', 53.4838, -2.2461],
      ['41', 'Oldham Street', 'M1 1JG', 53.4829, -2.2352],
    ],
  },
  {
    city: 'Edinburgh',
    country: 'GB',
    isNumberFirst: true,
    doors: [['76', 'George Street', 'EH2 3BU', 55.9528, -3.2007]],
  },
  {
    city: 'Bristol',
    country: 'GB',
    isNumberFirst: true,
    doors: [['27', 'Park Street', 'BS1 5NF', 51.4537, -2.6022]],
  },
  {
    city: 'Praha',
    country: 'CZ',
    doors: [
      ['14', 'Vinohradská', '120 00', 50.0786, 14.4345],
      ['9', 'Pařížská', '110 00', 50.0888, 14.4197],
    ],
  },
  {
    city: 'Berlin',
    country: 'DE',
    doors: [
      ['52', 'Kastanienallee', '10119', 52.5349, 13.4054],
      ['8', 'Bergmannstraße', '10961', 52.4899, 13.3892],
    ],
  },
  {
    city: 'Amsterdam',
    country: 'NL',
    doors: [
      ['28', 'Utrechtsestraat', '1017 VN', 52.364, 4.8987],
      ['93', 'Haarlemmerdijk', '1013 KC', 52.3817, 4.889],
    ],
  },
  {
    city: 'Paris',
    country: 'FR',
    isNumberFirst: true,
    doors: [
      ['24', 'Rue de Rivoli', '75004', 48.8559, 2.3583],
      ['3', 'Rue des Martyrs', '75009', 48.8769, 2.3393],
    ],
  },
  {
    city: 'Madrid',
    country: 'ES',
    doors: [
      ['31', 'Calle de Serrano', '28001', 40.4262, -3.6877],
      ['60', 'Calle de Fuencarral', '28004', 40.4247, -3.7009],
    ],
  },
  { city: 'Budapest', country: 'HU', doors: [['20', 'Andrássy út', '1061', 47.5024, 19.0579]] },
  {
    city: 'Riyadh',
    country: 'SA',
    isNumberFirst: true,
    doors: [['7204', 'Olaya Street', '12244', 24.7003, 46.6799]],
  },
  {
    city: 'Singapore',
    country: 'SG',
    isNumberFirst: true,
    doors: [['290', 'Orchard Road', '238859', 1.3037, 103.8355]],
  },
  {
    city: 'Sydney',
    country: 'AU',
    state: 'NSW',
    isNumberFirst: true,
    doors: [['350', 'Crown Street', '2010', -33.8827, 151.2146]],
  },
  {
    city: 'Kolkata',
    country: 'IN',
    isNumberFirst: true,
    doors: [['18', 'Park Street', '700016', 22.5535, 88.3519]],
  },
  {
    city: 'New York',
    country: 'US',
    state: 'NY',
    isNumberFirst: true,
    doors: [
      ['112', 'Spring Street', '10012', 40.7233, -74.0001],
      ['480', 'Madison Avenue', '10022', 40.7589, -73.9751],
    ],
  },
];

/** The places that the sandbox's maps know. */
export const ADDRESSES = TOWNS.flatMap(({ city, country, isNumberFirst, state, doors }) =>
  doors.map(([number, street, postcode, latitude, longitude]) => ({
    id: `${country} ${postcode} ${number}`,
    text: isNumberFirst
      ? `${number} ${street}, ${city} ${postcode}`
      : `${street} ${number}, ${postcode} ${city}`,
    parts: {
      street_number: number,
      route: street,
      locality: city,
      postal_code: postcode,
      country,
      ...(state && { administrative_area_level_1: state }),
    },
    latitude,
    longitude,
  })),
);
