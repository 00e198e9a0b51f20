import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import { type Country, listCountries } from '../../services/account/countries';
import { found } from '../../values/search';
import { Resource } from '../resource/resource';

/** Chooses the country of the mobile numbers that are typed next. */
@Component({
  selector: 'page-country-code',
  templateUrl: 'countryCode.html',
  styleUrl: 'countryCode.css',
  imports: [UI],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CountryCode implements OnInit {
  readonly modal!: HTMLIonModalElement;
  protected readonly resource = inject(Resource);

  protected searchQuery = '';
  protected newCountry: Country[] = [];
  private allCountries: Country[] = [];

  async ngOnInit() {
    try {
      this.allCountries = await listCountries(this.resource.lan);
      this.getItems();
    } catch (error) {
      this.resource.showError(error);
    }
  }

  protected getItems() {
    this.newCountry = this.allCountries.filter(({ name }) => found(name, this.searchQuery));
  }

  protected setCountryCode({ dialCode, iso }: Country) {
    this.resource.default_isd_code = dialCode;
    this.resource.default_isd_name = iso;
    void this.modal.dismiss('');
  }
}
