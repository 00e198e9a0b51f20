/** A question to the hospital, and where its answer may go. */
export interface EnquiryBody {
  mobile?: string;
  email?: string | null;
  enquiry: string;
  facilityId?: string;
}
