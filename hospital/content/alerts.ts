import type { AlertMessage } from '../../src/records/content.ts';

/** Announcements are as old as they look, whenever the hospital is started. */
const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString();

export const sampleAlerts = (): AlertMessage[] => [
  {
    id: 1,
    locale: 'en',
    title: 'Flu vaccine has arrived',
    body: 'Walk in at any of our clinics, no appointment needed. It takes ten minutes.',
    image: '{{BASE}}img/slide-vaccine.svg',
    startDate: daysAgo(0),
  },
  {
    id: 2,
    locale: 'en',
    title: 'Car park B is closed',
    body: 'Until the end of the month, please park at the east entrance of Central Hospital.',
    startDate: daysAgo(3),
  },
  {
    id: 3,
    locale: 'en',
    title: 'New family doctor at Palm Garden',
    body: 'Dr. Grace Okafor now sees patients on weekdays and Saturdays.',
    startDate: daysAgo(12),
  },
  {
    id: 11,
    locale: 'ar',
    title: 'وصل لقاح الإنفلونزا',
    body: 'تفضلوا بزيارة أي من عياداتنا دون موعد مسبق. لا يستغرق الأمر أكثر من عشر دقائق.',
    image: '{{BASE}}img/slide-vaccine.svg',
    startDate: daysAgo(0),
  },
  {
    id: 12,
    locale: 'ar',
    title: 'موقف السيارات «ب» مغلق',
    body: 'حتى نهاية الشهر، يرجى استخدام المواقف عند المدخل الشرقي للمستشفى المركزي.',
    startDate: daysAgo(3),
  },
];
