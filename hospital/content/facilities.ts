import type { DirectoryEntry, Facility, TimeWindowPolicy } from '../../src/records/content.ts';
import { named } from './texts.ts';

/** Allowed from `from` until `until`, as in "2H BEFORE"; an empty side is open. */
function timeWindow(from: string, until: string): Required<TimeWindowPolicy> {
  const side = (text: string) => {
    const [, period = '', unit = 'H', factor = 'BEFORE'] = /^(\d+)([HMD]) (BEFORE|AFTER)$/.exec(text) ?? [];
    return { period, unit: unit as 'H' | 'M' | 'D', factor: factor as 'BEFORE' | 'AFTER' };
  };
  const [min, max] = [side(from), side(until)];
  return {
    minPeriod: min.period,
    minPeriodUnit: min.unit,
    minPeriodFactor: min.factor,
    maxPeriod: max.period,
    maxPeriodUnit: max.unit,
    maxPeriodFactor: max.factor,
  };
}

const hotline = (number: string): DirectoryEntry => ({
  type: 'GEN',
  icon: '5',
  contact: named('Information, day and night', 'الاستعلامات على مدار الساعة'),
  number,
});

const ambulance = (number: string): DirectoryEntry => ({
  type: 'EMR',
  icon: '7',
  contact: named('Ambulance', 'الإسعاف'),
  number,
});

const appointments = (number: string): DirectoryEntry => ({
  type: 'APT',
  icon: '10',
  contact: named('Appointments', 'المواعيد'),
  number,
});

const address = (en: string, ar: string) => [
  { locale: 'en', text: en },
  { locale: 'ar', text: ar },
];

export const facilities: { facilities: Facility[] } = {
  facilities: [
    {
      facilityId: 'F1',
      sourceFacilityId: '101',
      facilityName: named('Central Hospital', 'المستشفى المركزي'),
      facilityAddress: address('1 Harbour Road', '1 طريق الميناء'),
      facilityGeoLocation: '25.2048,55.2708',
      facilityMapsURL: '{{BASE}}img/map-f1.svg',
      directory: [hotline('+97140000001'), ambulance('+97140000911'), appointments('+97140000010')],
      facilityControls: {
        schedulingRules: {
          requestTimeAhead: '1',
          offsetTimeForDirectBooking: '1',
          registrationRequiredForRequest: false,
          checkInPolicy: {
            ...timeWindow('2H BEFORE', '30M AFTER'),
            restrictions: {
              wifi: { enabled: 'false', ssid: 'MERIDANE-GUEST,MERIDANE-CLINIC' },
              geolocation: { enabled: 'true', distance: '500', unit: 'm' },
            },
          },
          changePolicy: timeWindow('', '4H BEFORE'),
          cancelPolicy: timeWindow('', '1D BEFORE'),
        },
      },
    },
    {
      facilityId: 'F2',
      sourceFacilityId: '102',
      facilityName: named('Marina Clinic', 'عيادة المارينا'),
      facilityAddress: address('2 Marina Walk', '2 ممشى المارينا'),
      facilityGeoLocation: '25.0800,55.1400',
      facilityMapsURL: '{{BASE}}img/map-f2.svg',
      directory: [ambulance('+97140000922'), appointments('+97140000020')],
      facilityControls: {
        schedulingRules: {
          requestTimeAhead: '0',
          offsetTimeForDirectBooking: '0',
          registrationRequiredForRequest: true,
          checkInPolicy: {
            ...timeWindow('', ''),
            restrictions: {
              wifi: { enabled: 'false', ssid: '' },
              geolocation: { enabled: 'false', distance: '2', unit: 'km' },
            },
          },
          changePolicy: timeWindow('', ''),
          cancelPolicy: timeWindow('', ''),
        },
      },
    },
    {
      facilityId: 'F3',
      sourceFacilityId: '103',
      facilityName: named('Palm Garden Clinic', 'عيادة حديقة النخيل'),
      facilityAddress: address('14 Garden Street', '14 شارع الحديقة'),
      facilityGeoLocation: '25.1120,55.2010',
      facilityMapsURL: '{{BASE}}img/map-f3.svg',
      directory: [hotline('+97140000003'), ambulance('+97140000933'), appointments('+97140000030')],
      facilityControls: {
        schedulingRules: {
          requestTimeAhead: '2',
          offsetTimeForDirectBooking: '2',
          registrationRequiredForRequest: false,
          checkInPolicy: {
            ...timeWindow('1H BEFORE', '15M AFTER'),
            restrictions: {
              wifi: { enabled: 'true', ssid: 'MERIDANE-GUEST' },
              geolocation: { enabled: 'false', distance: '1', unit: 'km' },
            },
          },
          changePolicy: timeWindow('', '1D BEFORE'),
          cancelPolicy: timeWindow('', '1D BEFORE'),
        },
      },
    },
  ],
};
