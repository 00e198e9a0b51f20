import type { FacilityProfile, SocialLink } from '../../src/records/content.ts';

const picture = (name: string) => ({ imageUrl: `{{BASE}}img/${name}.svg` });

const follow = (...networks: SocialLink['type'][]): SocialLink[] =>
  networks.map((type) => ({ type, URL: '{{BASE}}static/social.html' }));

export const facilityProfiles: { profiles: FacilityProfile[] } = {
  profiles: [
    {
      facilityId: 'F1',
      profile: [
        {
          locale: 'en',
          sections: [
            { sectionType: 'slideShow', title: 'Views', content: [picture('place-front'), picture('place-lobby')] },
            {
              sectionType: 'text',
              title: 'About us',
              content:
                '<p>Central Hospital has looked after the families of the harbour district since <b>1990</b>. ' +
                'We have 220 beds, an emergency department that never closes, and a heart centre.</p>' +
                '<p>Visitors are welcome every day from 10 am to 8 pm. Please read our ' +
                '<a href="{{BASE}}static/guide.html">visitor guide</a>, or ask us: ' +
                '<a href="tel:+97140000001">+971&nbsp;4&nbsp;000&nbsp;0001</a>.</p>',
            },
            {
              sectionType: 'detailedlist',
              title: 'Awards',
              content: [
                {
                  avatarURL: '{{BASE}}img/award.svg',
                  title: 'Safe Hospital Award',
                  description: 'For the fewest infections after surgery in the region, 2024',
                },
                {
                  avatarURL: '{{BASE}}img/award.svg',
                  title: 'Friend of Families',
                  description: 'For letting parents stay overnight with their child, 2022',
                },
              ],
            },
            {
              sectionType: 'gallery',
              title: 'Around the hospital',
              content: [picture('place-front'), picture('place-lobby'), picture('place-room'), picture('place-garden')],
            },
            { sectionType: 'hyperlink', title: 'Visitor guide', url: '{{BASE}}static/guide.html' },
          ],
        },
        {
          locale: 'ar',
          sections: [
            { sectionType: 'slideShow', title: 'صور', content: [picture('place-front'), picture('place-lobby')] },
            {
              sectionType: 'text',
              title: 'من نحن',
              content:
                '<p>يعتني المستشفى المركزي بعائلات حي الميناء منذ عام <b>1990</b>. لدينا 220 سريرا وقسم طوارئ ' +
                'مفتوح على مدار الساعة ومركز للقلب.</p><p>نرحب بالزوار يوميا من العاشرة صباحا حتى الثامنة مساء. يرجى ' +
                'قراءة <a href="{{BASE}}static/guide.html">دليل الزوار</a> أو الاتصال بنا: ' +
                '<a href="tel:+97140000001"><bdi>+971&nbsp;4&nbsp;000&nbsp;0001</bdi></a>.</p>',
            },
            {
              sectionType: 'detailedlist',
              title: 'جوائزنا',
              content: [
                {
                  avatarURL: '{{BASE}}img/award.svg',
                  title: 'جائزة المستشفى الآمن',
                  description: 'لأقل معدل عدوى بعد الجراحة في المنطقة، 2024',
                },
                {
                  avatarURL: '{{BASE}}img/award.svg',
                  title: 'صديق العائلة',
                  description: 'لإتاحة مبيت الوالدين مع طفلهما، 2022',
                },
              ],
            },
            {
              sectionType: 'gallery',
              title: 'جولة في المستشفى',
              content: [picture('place-front'), picture('place-lobby'), picture('place-room'), picture('place-garden')],
            },
            { sectionType: 'hyperlink', title: 'دليل الزوار', url: '{{BASE}}static/guide.html' },
          ],
        },
      ],
      socialMedia: follow('FB', 'LI', 'TW', 'YT'),
    },
    {
      facilityId: 'F2',
      profile: [
        {
          locale: 'en',
          sections: [
            { sectionType: 'slideShow', title: 'Views', content: [picture('place-marina')] },
            {
              sectionType: 'text',
              title: 'About the clinic',
              content: '<p>A small clinic by the sea for skin, eyes and children. Parking is free for two hours.</p>',
            },
          ],
        },
        {
          locale: 'ar',
          sections: [
            { sectionType: 'slideShow', title: 'صور', content: [picture('place-marina')] },
            {
              sectionType: 'text',
              title: 'عن العيادة',
              content: '<p>عيادة صغيرة على البحر للجلد والعيون والأطفال. موقف السيارات مجاني لمدة ساعتين.</p>',
            },
          ],
        },
      ],
      socialMedia: follow('FB'),
    },
    {
      facilityId: 'F3',
      profile: [
        {
          locale: 'en',
          sections: [
            { sectionType: 'slideShow', title: 'Views', content: [picture('place-garden')] },
            {
              sectionType: 'text',
              title: 'About the clinic',
              content: '<p>Your family doctors in the garden quarter. Open until 9 pm on weekdays.</p>',
            },
          ],
        },
        {
          locale: 'ar',
          sections: [
            { sectionType: 'slideShow', title: 'صور', content: [picture('place-garden')] },
            {
              sectionType: 'text',
              title: 'عن العيادة',
              content: '<p>أطباء عائلتك في حي الحدائق. نستقبلكم حتى التاسعة مساء في أيام العمل.</p>',
            },
          ],
        },
      ],
      socialMedia: follow('FB', 'YT'),
    },
  ],
};
