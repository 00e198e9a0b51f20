import type { AppConfig } from '../../src/records/content.ts';
import { facilities } from './facilities.ts';

export const configuration = {
  entityId: 'MERIDANE',
  languages: [
    { localeCode: 'en', localName: 'English', isDefault: 'true', rtl: 'false' },
    { localeCode: 'ar', localName: 'العربية', isDefault: 'false', rtl: 'true' },
  ],
  profile: {
    slides: [
      {
        imageUrl: '{{BASE}}img/slide-vaccine.svg',
        text: 'Flu season is here. Get your vaccine this week.',
        hyperlink: '{{BASE}}static/promo.html',
      },
      { imageUrl: '{{BASE}}img/slide-heart.svg', text: 'A heart check takes two hours.', hyperlink: '' },
      { imageUrl: '{{BASE}}img/slide-family.svg', text: 'Care for the whole family, close to home.' },
    ],
    hospitalTour: { enabled: 'true', text: 'Take a look around', url: '{{BASE}}static/tour.html' },
  },
  features: {
    appEnabled: true,
    patientsTasks: true,
    depositWallet: true,
    paymentGateway: { enabled: true, paymentGatewayUrl: '{{BASE}}gateway/' },
    payableServices: { appointments: true, services: true, registration: true },
    documents: { upload: true, download: true, linkshare: true },
    clinicalDocuments: true,
    onlineRegistration: true,
    appointmentCheckIn: true,
    medicalRecords_enabled: 'true',
    sos: true,
  },
  identityRules: {
    registration: { max: '3' },
    newRegistration: { chargeApplicable: false, charges: '100' },
  },
  facilities: facilities.facilities.map(({ facilityId, facilityName }) => ({ facilityId, facilityName })),
} satisfies AppConfig;
